using AngleSharp.Dom;

namespace Engine;

/// <summary>What can be tapped in a page: a link, a button, or anything else that calls a script.</summary>
/// <param name="Address">Where it leads, if that is out of the page.</param>
readonly record struct HtmlLink(IElement Element, string? Address)
{
    public static HtmlLink? Of(IElement element)
    {
        var address = element.LocalName == "a" ? element.GetAttribute("href") : null;
        if (string.IsNullOrEmpty(address) && element.LocalName != "button" && !element.HasAttribute("onclick"))
            return null;
        return new HtmlLink(element, address is [not '#', ..] ? address : null);
    }
}
