namespace QV;

/// <summary>
/// Remembers where the keyboard's mark stood, for the time after a dialog, and what was pressed last on each screen, for the way back to
/// it.
/// </summary>
sealed class KeyPlaces
{
    /// <summary>For how long a screen has to stay as it is before a covered mark comes back: an answer may open the next dialog.</summary>
    const double Rest = 0.1;
    readonly Dictionary<string, Vector2> pressed = [];

    /// <summary>The places of the marks that open dialogs have covered.</summary>
    readonly List<(object Ground, Vector2 Place)> covered = [];
    (object? Ground, Vector2 Place) inScene;
    (object? Ground, Vector2 Place) inDialog;

    /// <summary>The ground of the marked object. A mark in the menu ends when the menu leads to another screen.</summary>
    object? markedOn;
    double returnsAt;

    /// <summary>True after Escape, until the player goes on.</summary>
    public bool IsGoingBack { get; set; }

    /// <summary>The dialog or scene that holds the marked objects.</summary>
    static object Ground => (object?)DialogManager.Instance.CurrentShowDialog ?? App.Current.Scenes.Active;
    public static bool IsInDialog => Ground is DialogBase;

    /// <summary>The messenger lies above the scene like a page of its own.</summary>
    static bool IsInMessenger => QVSystemScene.GetInstance()?.PassChatButton is { IsActivePassChat: true };
    static string PageName => IsInMessenger ? "Messenger" : App.Current.Scenes.Active.Name;

    /// <summary>True while the dialog or scene is open on which the mark was set.</summary>
    public bool IsOnGround => markedOn == Ground;

    /// <summary>True if something was pressed on this screen that may be returned to.</summary>
    public bool HasPressed => pressed.ContainsKey(PageName);

    /// <summary>The last place of the mark on the open dialog or scene; null if it had none since that opened.</summary>
    public Vector2? Last
    {
        get => Kept.Ground == Ground ? Kept.Place : null;
        set => Kept = value is { } place ? (Ground, place) : default;
    }

    ref (object? Ground, Vector2 Place) Kept => ref IsInDialog ? ref inDialog : ref inScene;

    /// <summary>The last place of the mark, or on the way back to a screen what was pressed there.</summary>
    public Vector2? Recall()
    {
        if (Last == null && !IsInDialog && pressed.Remove(PageName, out var place) && IsGoingBack)
            Last = place;
        return Last;
    }

    /// <summary>Notes that an object of the open dialog or scene has been marked.</summary>
    public void Begin()
    {
        markedOn = Ground;
        covered.RemoveAll(static mark => mark.Ground == Ground);
    }

    /// <summary>Forgets the mark of the open dialog or scene, so that the next key begins anew.</summary>
    public void Forget()
    {
        covered.RemoveAll(static mark => mark.Ground == Ground);
        Last = null;
        IsGoingBack = false;
    }

    /// <summary>Notes that the marked object has gone, or that a dialog covers it.</summary>
    public void Leave()
    {
        if (!IsOnGround && IsInDialog)
            covered.Add((markedOn!, markedOn is DialogBase ? inDialog.Place : inScene.Place));
        // What has closed by itself leads back to what the player pressed last, or else to the screen's first thing.
        else if (IsOnGround && !IsInDialog)
            Last = !IsInMessenger && pressed.TryGetValue(PageName, out var place) ? place : null;
    }

    /// <summary>
    /// Takes back the place of a covered mark. True once, as soon as the dialog above it has closed and the screen can be used.
    /// </summary>
    public bool Uncover()
    {
        if (covered.Count == 0)
            return false;
        int index = covered.FindLastIndex(static mark => mark.Ground == Ground);
        if (index < 0 || UiHooks.Current.IsRequesting())
        {
            returnsAt = Time.RealNow + Rest;
            if (index < 0 && !IsInDialog)
                covered.Clear();
            return false;
        }
        if (Time.RealNow < returnsAt)
            return false;
        Last = covered[index].Place;
        covered.RemoveRange(index, covered.Count - index);
        return true;
    }

    /// <summary>Remembers what is pressed on a screen, for the way back to it.</summary>
    public void NotePress(KeySpot spot, bool isNextStep)
    {
        if (IsInDialog)
            return;
        // The menu will be closed on the way back, and the screen's own step is found without its place. Home's other buttons are in the
        // bar too.
        bool staysInBar = App.Current.Scenes.Active.Name == SceneConstants.HOME && QVSystemScene.GetInstance() is { IsMenuOpen: false };
        if ((spot.IsInBars && !staysInBar) || isNextStep)
            pressed.Remove(PageName);
        else
            pressed[PageName] = spot.Box.Center;
    }
}
