/*
 * Pops up a caption with a sound: it rises, grows and fades in, then fades out in place.
 * InitializeSe hands over the player and starts loading the sounds; without it the caption is
 * silent. Run can be called again while a caption is showing, since it stops the old motion and
 * resets the caption first.
 */
using QV.Sound;

namespace Performances;

/// <summary>
/// The names are part of the text keys that Run looks up, such as CARD_BOARD_MESSAGE_STATUS_UP, so
/// renaming a member changes its key.
/// </summary>
public enum PanelStatusMessageType
{
    COSTUME,
    SKILL_LEARNING,
    SKILL_LEVEL_UP,
    SKILL_EFFECT_UP,
    STATUS_UP,
}

/// <summary>The caption that pops up above a small figure and names what a panel gave.</summary>
public sealed class PanelStatusMessagePerformer : SceneView
{
    public const string CUE_SHEET_NAME_SPECIAL_TRAINING_BOARD = "Se_UI_SpecialTrainingBoard";
    public const string CUE_NAME_SPECIAL_TRAINING_BOARD_INSERT_TEXT = "Se_UI_SpecialTrainingBoard_InsertText";

    const float Duration = 0.5f;
    static readonly Vector2 StartPos = new(0, 50);
    static readonly Vector2 EndPos = new(0, 130);

    readonly Label caption = Shout("Caption", "", Face.Number);
    readonly CanvasGroup group = new() { Alpha = 0 };
    ISoundPlayer? soundPlayer;
    Tween? motion;

    protected override SceneObject Build()
    {
        caption.Align = TextAlign.Center;
        caption.Wraps = false;
        caption.LowerColor = Tone.Lemon;
        caption.Outline = 5;
        return Group("StatusMessage", caption.At(Center, 0, 0, 420, 54).With(group));
    }

    public void InitializeSe(ISoundPlayer player)
    {
        soundPlayer = player;
        player.LoadSe(CUE_SHEET_NAME_SPECIAL_TRAINING_BOARD).Forget();
    }

    /// <summary>Ends when the caption has faded.</summary>
    public Task Run(PanelStatusMessageType type)
    {
        soundPlayer?.PlaySe(CUE_SHEET_NAME_SPECIAL_TRAINING_BOARD, CUE_NAME_SPECIAL_TRAINING_BOARD_INSERT_TEXT);
        // Two motions at once would both write the caption's position, scale and alpha.
        motion?.Kill();
        caption.Text = Text($"CARD_BOARD_MESSAGE_{type}");
        caption.Rect.AnchoredPosition = StartPos;
        caption.Rect.LocalScale = new(0.5f, 0.5f, 1);
        group.Alpha = 0;
        // Joined motions start together with the move. The caption has full size after 0.25
        // seconds, is in place and opaque after 0.5, and is gone after 1.
        motion = Tween
            .Sequence()
            .Append(caption.MoveTo(EndPos, Duration, Ease.OutExpo))
            .Join(caption.ScaleTo(1, Duration / 2, Ease.OutExpo))
            .Join(group.FadeTo(1, Duration, Ease.OutQuad))
            .Append(group.FadeTo(0, Duration, Ease.InQuad));
        return motion.Play(Lifetime);
    }
}
