/*
 * Hands the posted fields on as they are, and returns the reply's JSON bytes untouched.
 */
namespace Server.Wire;

/// <summary>Form fields in, JSON out.</summary>
sealed class PlainForm : IWireForm
{
    public string ContentType => "application/json";

    public Request Read(Dictionary<string, string> fields) => new(fields);

    public byte[] Write(byte[] reply) => reply;
}
