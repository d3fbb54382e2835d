using System.Numerics;

namespace Lumo;

public sealed partial class CharacterController
{
    /// <summary>The names of what a character holds.</summary>
    public const string SweetsName = "sweets";
    public const string PresentName = "present";

    const string PresentTemplate = "Screens/Home/MysteryGift/Gift";

    static readonly Dictionary<int, string> SweetsTemplates = new()
    {
        [AppDefine.SWEETS_CANDY_ID] = "Characters/Candy/candy",
        [AppDefine.SWEETS_CAKE_ID] = "Characters/Candy/cake",
        [AppDefine.SWEETS_KONPEITO_ID] = "Characters/Candy/konpei",
    };

    Action? _tutorialActionOnGivenCandy;

    /// <summary>The callback runs once, when the character next gets sweets.</summary>
    public void SetTutorialActionOnGivenCandy(Action? callback) => _tutorialActionOnGivenCandy = callback;

    /// <summary>Shows sweets at the character's mouth, where they are eaten up.</summary>
    public void GiveCandy(int id)
    {
        if (!SweetsTemplates.TryGetValue(id, out var template))
        {
            Log.Error("Invalid Candy Type");
            return;
        }
        ShowProp(template, SweetsName, "candy");
        var action = _tutorialActionOnGivenCandy;
        _tutorialActionOnGivenCandy = null;
        action?.Invoke();
    }

    public void ShowPresent() => ShowProp(PresentTemplate, PresentName, "present");

    public void RemoveProp(string name) => Object.Child(name)?.Destroy();

    /// <summary>A prop has a motion for each body type, since mouths and hands are at different heights.</summary>
    void ShowProp(string template, string name, string motion)
    {
        RemoveProp(name);
        var prop = Template.Load(template)!.Create(Object);
        prop.Name = name;
        prop.SetLayer(Object.Layer);
        prop.Place.LocalAngles = new Vector3(0, 180, 0);
        prop.Need<Animator>().SetTrigger($"{Resource!.BoneType.ToLowerInvariant()}_{motion}");
    }
}
