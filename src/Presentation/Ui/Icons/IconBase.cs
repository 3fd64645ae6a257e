using R3;

namespace QV.UI;

/// <summary>A small icon in a frame that can be tapped. It has a picture, an amount below that, and marks at its corners.</summary>
public abstract class IconBase(string name) : UIComponentBase, ILayout
{
    static readonly Vector2 Natural = new(120, 150);
    readonly Image frame = Image("Frame", Parts.ItemFrame(1));
    readonly SceneObject selection = Image("Select", Parts.Panel(30, 0), Tone.Lemon).Object;
    int rarity = 1;

    protected ImageLoader Picture { get; } = Kit.Picture("Picture");
    protected ImageLoader EventLabel { get; } = Kit.Picture("EventLabel");
    protected Label AmountText { get; } = Label("Amount", "", Face.Tag, Tone.Paper);

    /// <summary>Contains the parts at their natural size; it is scaled as a whole to the icon's area.</summary>
    protected SceneObject Body { get; private set; } = null!;
    protected QVButton Button { get; } = new() { IsScaleForcePivotCenter = false };

    /// <summary>From 1 to 4; decides the colours of the frame.</summary>
    public int Rarity
    {
        get => rarity;
        set
        {
            rarity = Math.Clamp(value, 1, 4);
            Dress();
        }
    }

    public Observable<Unit> IconButtonOnClickAsObservable() => Button.OnClickAsObservable();

    public Observable<Unit> IconButtonOnLongPressAsObservable() => Button.OnLongPressAsObservable();

    protected override SceneObject Build()
    {
        frame.TakesHits = true;
        AmountText.Align = TextAlign.Center;
        AmountText.Fit = TextFit.Shrink;
        AmountText.Wraps = false;
        selection.IsActive = false;
        EventLabel.Object.IsActive = false;
        Body = Group(
            "Body",
            selection.At(Fill, -9, -9),
            frame.At(Fill),
            Picture.At(Top, 0, 12, 96, 96),
            AmountText.At(Bottom, 0, 0, 108, 30),
            EventLabel.At(TopLeft, -6, -12, 112, 36)
        );
        return Sized(name, Natural, Body.At(Top, 0, 0, Natural.X, Natural.Y)).With(Button);
    }

    Vector2 ILayout.PreferredSize => Natural;

    public void Arrange()
    {
        float scale = Math.Min(Rect.Width / Natural.X, Rect.Height / (AmountText.Object.IsActive ? Natural.Y : Natural.X));
        Body.Rect.LocalScale = new(scale, scale, 1);
    }

    /// <summary>Shows or hides the plate with the amount.</summary>
    protected void ShowAmount(bool isShown)
    {
        AmountText.Object.IsActive = isShown;
        Dress();
    }

    void Dress() => frame.Sprite = AmountText.Object.IsActive ? Parts.ItemFrame(rarity) : Parts.ItemSquare(rarity);

    public void SetSelectFrameActive(bool isActive) => selection.IsActive = isActive;

    /// <summary>Shows the label of an event while that is open, if the item belongs to one.</summary>
    protected async Task ShowEvent(int eventId)
    {
        var row = eventId > 0 ? MasterData.DatabaseManager.Instance.EventMasterTable.FindById(eventId) : null;
        bool isOpen = row != null && Utility.TimeUtility.IsWithIn(row.StartAt, row.CloseAt);
        EventLabel.Object.IsActive = isOpen;
        if (!isOpen)
            return;
        await EventLabel.LoadImage($"Image/Event/{eventId}/event_label_event_png");
        if (EventLabel is { IsDestroyed: false, LoadFail: true })
            EventLabel.Object.IsActive = false;
    }
}
