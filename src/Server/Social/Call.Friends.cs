/*
 * Makes the sender's Friends on first use, one for each Call.
 */
namespace Server.Commands;

public sealed partial class Call
{
    public Friends Friends => field ??= new(this);
}
