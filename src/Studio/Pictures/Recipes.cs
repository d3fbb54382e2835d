using Studio.Building;

namespace Studio.Pictures;

/// <summary>What the first word of a recipe's line can be. Each draws one sprite, or a few that belong together.</summary>
public static class Recipes
{
    public delegate IEnumerable<Sprite> Recipe(Line line, Easel easel);

    public static readonly IReadOnlyDictionary<string, Recipe> All = new Dictionary<string, Recipe>
    {
        ["button"] = Buttons.Draw,
        ["icon"] = Icons.DrawSizes,
        ["picture"] = Icons.DrawOne,
        ["choice"] = Icons.DrawChoice,
        ["check"] = Widgets.DrawCheck,
        ["switch"] = Widgets.DrawSwitch,
        ["tab"] = Widgets.DrawTab,
        ["badge"] = Widgets.DrawBadge,
        ["plate"] = Plates.DrawPlate,
        ["ribbon"] = Plates.DrawRibbon,
        ["balloon"] = Plates.DrawBalloon,
        ["gauge"] = Plates.DrawGauge,
        ["bar"] = Plates.DrawBar,
        ["text"] = Captions.Draw,
        ["glyphs"] = Captions.DrawGlyphs,
        ["letter"] = Letters.Draw,
        ["item"] = Pieces.DrawItem,
        ["bomb"] = Bombs.Draw,
        ["light"] = Lights.Draw,
    };
}
