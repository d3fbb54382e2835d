using System.Collections.Concurrent;
using System.Reflection;
using AngleSharp.Attributes;
using AngleSharp.Dom;
using Jint.Runtime.Interop;

namespace Engine;

/// <summary>
/// What scripts may use of a page's elements, under the names that pages know. Nothing here leads out of the page: to
/// windows, addresses, cookies, frames or types of the program.
/// </summary>
static class PageMembers
{
    /// <summary>Whose members are open to scripts as far as pages have a name for them.</summary>
    static readonly HashSet<Type> OpenTypes =
    [
        typeof(INode),
        typeof(IParentNode),
        typeof(IChildNode),
        typeof(INonDocumentTypeChildNode),
        typeof(INonElementParentNode),
        typeof(IElement),
        typeof(ICharacterData),
        typeof(IAttr),
        typeof(INamedNodeMap),
        typeof(ITokenList),
        typeof(DomTokenListExtensions),
        typeof(INodeList),
        typeof(IHtmlCollection<>),
        typeof(IStringMap),
    ];

    /// <summary>What is open of types that also hold other things.</summary>
    static readonly HashSet<string> OpenNames =
    [
        "IDocument.body",
        "IDocument.createElement",
        "IDocument.createTextNode",
        "IDocument.documentElement",
        "IDocument.getElementsByClassName",
        "IDocument.getElementsByTagName",
        "IDocument.title",
        "IHtmlButtonElement.disabled",
        "IHtmlElement.dataset",
        "IHtmlElement.hidden",
        "IHtmlElement.title",
    ];

    /// <summary>Scripts ask for each name of each kind of element, and attributes are slow to read.</summary>
    static readonly ConcurrentDictionary<MemberInfo, string[]?> Known = [];

    public static TypeResolver Resolver { get; } =
        new()
        {
            MemberFilter = static member => NamesOf(member) is not null,
            MemberNameCreator = static m => NamesOf(m)!,
        };

    /// <summary>None for what is closed, and no name for what is reached by an index.</summary>
    static string[]? NamesOf(MemberInfo member) => Known.GetOrAdd(member, FindNames);

    static string[]? FindNames(MemberInfo member)
    {
        var type = member.DeclaringType!;
        var names = member.GetCustomAttributes<DomNameAttribute>().Select(static name => name.OfficialName).ToArray();
        var isOpen = OpenTypes.Contains(type.IsGenericType ? type.GetGenericTypeDefinition() : type)
            ? names.Length > 0 || member.IsDefined(typeof(DomAccessorAttribute))
            : Array.Exists(names, name => OpenNames.Contains($"{type.Name}.{name}"));
        return isOpen ? names : null;
    }
}
