namespace Server.Wire;

/// <summary>One of the two ways in which a command and its reply travel. An instance serves one request.</summary>
interface IWireForm
{
    string ContentType { get; }

    /// <summary>
    /// Turns the posted fields into the command's values; a <see cref="Commands.CommandFailure"/> if they are
    /// unreadable.
    /// </summary>
    Request Read(Dictionary<string, string> fields);

    /// <param name="reply">The whole reply as a JSON object.</param>
    byte[] Write(byte[] reply);
}
