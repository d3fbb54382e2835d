using System.Globalization;
using System.Runtime.CompilerServices;
using AngleSharp.Dom;
using AngleSharp.Html.Dom;
using Jint;
using Jint.Native;
using Jint.Native.Object;
using Jint.Runtime;
using Jint.Runtime.Interop;

namespace Engine;

/// <summary>
/// Runs the scripts of one page. They reach nothing but its elements, and have little time and memory: one that takes more
/// ends, and with it all others of the page.
/// </summary>
sealed class ScriptedPage
{
    const string ScriptAddress = "javascript:";

    /// <summary>How many bytes one call may take.</summary>
    const int MaxMemory = 16 << 20;

    /// <summary>How many bytes all calls may take, given back or not: some two thousand taps.</summary>
    const int MaxMemoryInAll = 32 << 20;

    /// <summary>How many functions may wait for each other.</summary>
    const int DeepestCall = 100;

    /// <summary>How many messages and lines of the log one call may leave.</summary>
    const int MaxMessages = 100;

    const int LongestLine = 500;

    /// <summary>What an endless loop comes to within a blink, on any machine.</summary>
    const int MaxStatements = 1_000_000;

    /// <summary>How long one call may take, if its statements are slow. All these limits bind only between statements.</summary>
    static readonly TimeSpan LongestCall = TimeSpan.FromSeconds(5);

    /// <summary>How long a regular expression may search, which is a single statement.</summary>
    static readonly TimeSpan LongestSearch = TimeSpan.FromMilliseconds(200);

    static readonly Prepared<Acornima.Ast.Script> Tools = Jint.Engine.PrepareScript(ReadTools());

    readonly IDocument _page;
    readonly CancellationToken _closing;
    readonly Jint.Engine _engine;
    readonly ConditionalWeakTable<object, ObjectInstance> _wrappers = [];
    readonly ObjectInstance? _elementMembers;
    readonly JsValue _fire;

    string _html;
    List<string> _messages = [];
    int _lines;
    long _takenMemory;
    bool _hasEnded;

    /// <param name="closing">Ends what is running.</param>
    public ScriptedPage(IDocument page, CancellationToken closing)
    {
        (_page, _closing, _html) = (page, closing, HtmlOf(page));
        _engine = new Jint.Engine(SetUp);
        var tools = _engine.Invoke(_engine.Evaluate(Tools), new Action<string>(Send), new Action<string>(WriteLine));
        (_fire, _elementMembers) = (tools.Get("fire"), tools.Get("elements").AsObject());
        _engine.SetValue("document", page);
    }

    /// <summary>Runs the scripts that stand in the page, and tells them that it is complete.</summary>
    public void RunOwn()
    {
        foreach (var script in _page.Scripts.Where(static script => IsCode(script)).ToList())
            Run(script.Text);
        Fire(_page, "DOMContentLoaded");
        Fire(_page.Body, "load");
    }

    public void Run(string script) =>
        Try(() =>
        {
            _engine.Execute(script);
            return true;
        });

    /// <summary>Lets the scripts answer a tap. False if the link behind it isn't to be followed any more.</summary>
    public bool Tap(IElement element, string? address)
    {
        if (!Fire(element, "click"))
            return false;
        if (address?.StartsWith(ScriptAddress, StringComparison.OrdinalIgnoreCase) != true)
            return true;
        Run(Uri.UnescapeDataString(address[ScriptAddress.Length..]));
        return false;
    }

    /// <summary>Tells what the scripts have done since the last time. What one had half done when it was ended stays unseen.</summary>
    public PageNews TakeNews()
    {
        var html = _hasEnded ? _html : HtmlOf(_page);
        var news = new PageNews(IsChanged: html != _html, _messages);
        (_html, _messages, _lines) = (html, [], 0);
        return news;
    }

    static string ReadTools()
    {
        using var stream = typeof(ScriptedPage).Assembly.GetManifestResourceStream("Page.js")!;
        return new StreamReader(stream).ReadToEnd();
    }

    static string HtmlOf(IDocument page) => page.Body?.OuterHtml ?? "";

    /// <summary>Pages also keep data in script elements. Nothing is fetched from elsewhere.</summary>
    static bool IsCode(IHtmlScriptElement script) =>
        script.Source is null && script.Type is null or "" or "text/javascript" or "module";

    void SetUp(Options options)
    {
        options.MaxStatements(MaxStatements).LimitMemory(MaxMemory).LimitRecursion(DeepestCall);
        options.TimeoutInterval(LongestCall).RegexTimeoutInterval(LongestSearch).CancellationToken(_closing);
        options.AgentCanSuspend = false;
        options.TimeSystem = new Clock();
        options.Interop.TypeResolver = PageMembers.Resolver;
        options.AddExtensionMethods(typeof(DomTokenListExtensions)).CatchClrExceptions().PreferJsPrototypeMethods();
        options.SetWrapObjectHandler(Wrap);
    }

    /// <summary>Gives scripts the same object for the same element each time, since they hang listeners on it.</summary>
    ObjectInstance Wrap(Jint.Engine engine, object target, Type? type) => _wrappers.GetValue(target, thing =>
        {
            var wrapper = ObjectWrapper.Create(engine, thing, thing is INode ? null : type);
            if (thing is INode)
                wrapper.Prototype = _elementMembers;
            else if (thing is INodeList or IHtmlCollection<IElement>)
                wrapper.Prototype = engine.Intrinsics.Array.PrototypeObject;
            return wrapper;
        });

    bool Fire(INode? target, string type) =>
        target is null || Try(() => _engine.Invoke(_fire, target, type).AsBoolean());

    /// <summary>Gives the answer of a call, or true if it failed. A mistake ends only the call, a broken limit everything.</summary>
    bool Try(Func<bool> call)
    {
        if (_hasEnded)
            return true;
        var memory = GC.GetAllocatedBytesForCurrentThread();
        try
        {
            return call();
        }
        catch (JavaScriptException mistake)
        {
            Log.Warning($"a page's script fails in line {mistake.Location.Start.Line}: {Shorten(mistake.Message)}");
        }
        catch (Exception reason)
        {
            End(reason.Message);
        }
        finally
        {
            _takenMemory += GC.GetAllocatedBytesForCurrentThread() - memory;
            if (_takenMemory > MaxMemoryInAll)
                End("they have taken too much memory");
        }
        return true;
    }

    void End(string reason)
    {
        if (!_hasEnded && !_closing.IsCancellationRequested)
            Log.Warning($"a page's scripts were ended: {Shorten(reason)}");
        _hasEnded = true;
    }

    void Send(string message)
    {
        if (_messages.Count == MaxMessages)
            throw new InvalidOperationException("too many messages");
        _messages.Add(message);
    }

    void WriteLine(string text)
    {
        if (_lines++ < MaxMessages)
            Log.Info($"a page says: {Shorten(text)}");
    }

    static string Shorten(string text) => text.Length > LongestLine ? text[..LongestLine] + "..." : text;

    /// <summary>Tells scripts the game's time.</summary>
    sealed class Clock() : DefaultTimeSystem(Time.Provider.LocalTimeZone, CultureInfo.InvariantCulture)
    {
        public override DateTimeOffset GetUtcNow() => Time.Provider.GetUtcNow();
    }
}
