namespace Studio.Rooms.Painting;

/// <summary>How a shape is painted; a drawing names it as the shape's <c>class</c>.</summary>
enum Finish
{
    /// <summary>Wood, stone, paper: a lit edge, a shaded edge and a line.</summary>
    Solid,

    /// <summary>Cushions and leaves: round, with a broad shade.</summary>
    Soft,

    /// <summary>Jelly, glass and lacquer: round, with a streak of light as the creatures have it.</summary>
    Gloss,

    /// <summary>Gold and brass: bands of light and dark.</summary>
    Metal,

    /// <summary>A recess, whose upper left rim throws a shadow into it.</summary>
    Hollow,

    /// <summary>The colour and a line.</summary>
    Lined,

    /// <summary>The colour alone, for patterns.</summary>
    Flat,

    /// <summary>Darkens what lies below.</summary>
    Shade,

    /// <summary>Brightens what lies below.</summary>
    Light,

    /// <summary>Cuts an opening into what lies below.</summary>
    Hole,
}
