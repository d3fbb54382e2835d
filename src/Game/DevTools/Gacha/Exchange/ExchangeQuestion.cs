namespace Lumo;

/// <summary>The last question before points are spent: what for, and the balance before and after.</summary>
public abstract class ExchangeQuestion : BaseDialog
{
    public void Init(ExchangeInfo info, int gachaPoint)
    {
        ShowOffer(info);
        Object.Need<Label>("TextName").Text = info.Name;
        Object.Need<Label>("TextBeforePoint").Text = $"{gachaPoint:N0}pt";
        Object.Need<Label>("TextAfterPoint").Text = $"{gachaPoint - info.Point:N0}pt";
    }

    protected abstract void ShowOffer(ExchangeInfo info);
}
