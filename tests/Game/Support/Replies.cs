using System.Text;

namespace Game.Tests;

static class Replies
{
    /// <summary>A map of a reply, written as JSON.</summary>
    public static DBResult Read(string json) => new(JsonMap.Read(Encoding.UTF8.GetBytes(json)));
}
