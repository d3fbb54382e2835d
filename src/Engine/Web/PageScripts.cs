using AngleSharp.Dom;

namespace Engine;

/// <summary>
/// Has the scripts of a page run beside the frames, one call after the other. During a call the page's elements belong to
/// the scripts, and between two calls to the view.
/// </summary>
sealed class PageScripts(IDocument page)
{
    readonly CancellationTokenSource _closing = new();
    readonly Queue<Func<ScriptedPage, PageNews>> _due = [];
    ScriptedPage? _scripts;
    Task<PageNews>? _call;

    public void RunOwn() =>
        Add(static scripts =>
        {
            scripts.RunOwn();
            return null;
        });

    public void Run(string script) =>
        Add(scripts =>
        {
            scripts.Run(script);
            return null;
        });

    /// <summary>Lets the scripts answer a tap on a link.</summary>
    public void Tap(HtmlLink link) => Add(scripts => scripts.Tap(link.Element, link.Address) ? link.Address : null);

    /// <summary>Ends what is running.</summary>
    public void Close()
    {
        _due.Clear();
        _closing.Cancel();
    }

    /// <summary>Gives what the last call has brought, once it is over.</summary>
    public PageNews? TakeNews()
    {
        if (_call is not { IsCompleted: true } call)
            return null;
        _call = null;
        return call.Result;
    }

    /// <summary>Begins the next call if none is running.</summary>
    public void Continue()
    {
        if (_call is null && _due.TryDequeue(out var next))
            _call = Background.RunDeep(() => next(_scripts ??= new ScriptedPage(page, _closing.Token)));
    }

    /// <param name="call">Gives the address that is to be opened afterwards, if there is one.</param>
    void Add(Func<ScriptedPage, string?> call) =>
        _due.Enqueue(scripts =>
        {
            var address = call(scripts);
            return scripts.TakeNews() with { Address = address };
        });
}
