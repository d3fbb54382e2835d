namespace Plexon.Local;

partial class Error
{
    public const int NoError = 0;

    public static Error From(Exception error) =>
        new()
        {
            Code = error is PlatformException known ? known.Code : (int)ApiError.ApiUnknownError,
            Message = error.Message,
        };

    public bool HasError() => Code != NoError;
}
