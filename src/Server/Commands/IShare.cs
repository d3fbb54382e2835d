namespace Server.Commands;

/// <summary>
/// Marks an interface through which features add their share to something common, like <see cref="IHomeShare"/>. The
/// server finds every class that implements one and makes one instance of it; whoever needs them all asks for an
/// <see cref="IEnumerable{T}"/> of the interface in its constructor. They come in the order of their names, on which no
/// share may rely.
/// </summary>
public interface IShare;
