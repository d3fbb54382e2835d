namespace Plexon.Local;

partial class Error
{
    public const int NoError = 0;

    public static Error From(Exception wrong) =>
        new()
        {
            Code = wrong is PlatformException known ? known.Code : (int)ApiError.ApiUnknownError,
            Message = wrong.Message,
        };

    public bool HasError() => Code != NoError;
}
