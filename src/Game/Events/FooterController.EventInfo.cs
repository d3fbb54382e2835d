namespace Lumo;

public sealed partial class FooterController
{
    /// <summary>The pages that explain an event. They end before the first one that can't be loaded.</summary>
    public IEnumerator<Wait> OpenEventInfoDialog(EventData eventData)
    {
        using var busy = new Busy();
        var package = new EventPackage(eventData.EventID);
        string[] pages =
        [
            .. Enumerable.Range(1, eventData.HowToPlayInfoNum).Select(page => $"Event{package.ID}Info{page:D4}"),
        ];
        yield return Start(package.Load(pages));
        new HomeDialog { Center = FooterEntry.Back }.Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
        {
            foreach (var page in pages.Select(name => package.Create(name)).TakeWhile(static page => page is not null))
                dialog.AddContent(page!);
        });
        yield return Wait.Frame;
    }
}
