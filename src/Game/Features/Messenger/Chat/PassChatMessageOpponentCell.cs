/*
 * Build sets up the fixed parts once, and Arrange places them for the message after the base class
 * has measured the bubble. HeadOf has to agree with Arrange, because the list adds it to the
 * bubble's height when it reserves room for the cell. Taps on the two buttons are passed on by the
 * list, which subscribes to them when it makes the cell.
 */
using Art.Interface;

namespace QV.PassChat;

/// <summary>A character's message with face, name and protect button. A line without a speaker stands in the middle.</summary>
public sealed class PassChatMessageOpponentCell : BasePassChatMessageCell
{
    const float NameHeight = 39;
    const float BubbleLeft = 144;

    public readonly QVButton ProtectButton = Area("Protect");
    public readonly QVButton ImageButton = Area("Enlarge");
    readonly Image charaIcon = Image("Face");
    readonly Label charaNameText = Line("Name", "", Face.Small, Tone.Muted);
    readonly MarkImage protectButtonImage = Icon("Lock", "unlock");
    readonly Image tail = Image("Tail", Tail);

    /// <summary>It joins a bubble to the speaker's face.</summary>
    static Sprite Tail =>
        Parts.Whole(
            "chat tail",
            static (pen, r) =>
            {
                // A triangle with its point at the top left, toward the face, and its other two
                // corners on the right edge, against the bubble.
                using var tip = Shape.Lines(true, r.Left, r.Top, r.Right, r.Top + r.Height * 0.2f, r.Right, r.Bottom);
                pen.Fill(tip, Look.Colors.Paper);
            }
        );

    public Image Still => Content.Image!;

    /// <summary>The room above the bubble.</summary>
    public static float HeadOf(PassChatMessageCellData data) => data.IsNoUseCharInfo ? 0 : NameHeight;

    protected override SceneObject Build()
    {
        foreach (var button in (QVButton[])[ProtectButton, ImageButton])
        {
            button.ButtonSeType = QVConstants.App.Se.SystemSeType.ButtonDecision;
            button.CountsEveryClick = false;
        }
        ProtectButton.Object.With(new SideChoice()).AddChild(protectButtonImage.At(Center, 0, 0, 39, 39));
        Bubble().AddChild(ImageButton.At(Fill));
        MessageParent.AddChild(ProtectButton);
        // Starts 15 left of the bubble and is 18 wide, so it overlaps the bubble by 3 and leaves
        // no gap.
        MessageParent.AddChild(tail.At(TopLeft, -15, 27, 18, 30));
        return Group("Opponent", charaIcon.At(TopLeft, 24, 0, 102, 102), charaNameText.At(TopLeft, BubbleLeft, 0, 480, 36), MessageParent);
    }

    protected override void Arrange(Vector2 bubbleSize)
    {
        charaNameText.Text = PassChatCharaInfoModel.GetCharaName(Data.CharaId) ?? "";
        // Id 0 hides face and name even when the message is not marked as a line without a
        // speaker; the room for the name stays reserved then, as HeadOf looks only at
        // IsNoUseCharInfo.
        charaIcon.Object.IsActive = charaNameText.Object.IsActive = !Data.IsNoUseCharInfo && Data.CharaId != 0;
        PassChatCharaInfoModel.ShowFace(charaIcon, Data.CharaId);
        // Follows the face, so it has to come after the line that switches the face on or off.
        tail.Object.IsActive = charaIcon.Object.IsActive && !IsShowPicture;
        // These colours are not set back in the other branch. That works because the list makes a
        // new cell for each entry instead of reusing one.
        if (Data.IsNoUseCharInfo)
        {
            MessageParent.At(Top, 0, 0, bubbleSize.X, bubbleSize.Y);
            MessageImage.Sprite = Parts.Panel(24, 0);
            MessageImage.Color = Tone.Ink.Fade(0.1f);
            MessageText.Color = Tone.Muted;
        }
        else
            MessageParent.At(TopLeft, BubbleLeft, NameHeight, bubbleSize.X, bubbleSize.Y);
        // Lies outside the bubble: at an offset of 72 and a width of 66, a gap of 6 remains. A
        // picture has it on the left, a text on the right.
        ProtectButton.At(IsShowPicture ? BottomLeft : BottomRight, -72, -6, 66, 66);
        ProtectButton.Object.IsActive = Data.IsShowProtectIcon;
        ImageButton.Object.IsActive = Data.CanExpand;
        SetProtect(Data.IsProtect);
    }

    /// <summary>
    /// Changes only the look of the lock; the message's own IsProtect is left as it is.
    /// </summary>
    public void SetProtect(bool isOn) =>
        (protectButtonImage.Mark, protectButtonImage.Color, protectButtonImage.Accent) = isOn
            ? (Parts.Icon("lock"), Tone.Deep, Tone.Lemon)
            : (Parts.Icon("unlock"), Tone.Muted.Fade(0.6f), Tone.Paper);

    public override void SetInteractive(bool interactive) => ProtectButton.IsInteractable = interactive;
}
