using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>The maps that earlier builds have stored in place of each <see cref="NumberRow{T}"/>.</summary>
[JsonSerializable(typeof(Present))]
[JsonSerializable(typeof(FriendBond))]
sealed partial class NamedRowJson : JsonSerializerContext;
