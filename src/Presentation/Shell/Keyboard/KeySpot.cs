namespace QV;

/// <summary>An object that the keyboard can mark, with all that decides whether the mark goes there.</summary>
sealed record KeySpot(SceneObject Node, Rect Box)
{
    /// <summary>The window of the list that holds the object. Pages, which have buttons to turn them, are no list.</summary>
    public Rect? List { get; init; }

    /// <summary>The size of the object without its scale.</summary>
    public Vector2 Size { get; init; } = Box.Size;

    /// <summary>
    /// True for the yellow button of the screen itself and for a drill's ball. The menu's yellow button only counts at home.
    /// </summary>
    public bool IsNextStep { get; init; }
    public bool IsFirstChoice { get; init; }
    public bool IsLastChoice { get; init; }
    public bool IsSideChoice { get; init; }

    /// <summary>True for what is no button, such as a drill's ball, and the items and litter around it.</summary>
    public bool IsLoose { get; init; }

    /// <summary>True for what is chosen already, and for a toggle that is on.</summary>
    public bool IsChosen { get; init; }

    /// <summary>True for small round buttons, such as that of a voice, for figures, for tabs, and for toggles that are on.</summary>
    public bool LeadsNowhere { get; init; }

    /// <summary>True for the back button, and for the help beside it.</summary>
    public bool LeadsBack { get; init; }
    public bool IsInBars { get; init; }
    public bool IsInHeader { get; init; }
    public bool IsDangerous { get; init; }

    /// <summary>True for the buttons of a guide itself.</summary>
    public bool IsInGuide { get; init; }

    /// <summary>True for what only screens have on which the player chooses what comes next.</summary>
    public bool IsOfMenuScreen => IsInBars || LeadsBack || IsFirstChoice;

    public bool IsAsLargeAs(KeySpot other) => Vector2.Distance(Size, other.Size) < 1;
}
