/*
 * Shows one spoken line in a numbered slot, where 0 is the lowest, and is reused for later lines.
 * SetData fades a line in at slot 0, and SetPosition puts one into a given slot at once. Each
 * MoveNextPosition raises it by one slot until it leaves the top and is released.
 * MatchCharaWordSlider finds a free item by IsEmptyWordItem.
 */
using QV.Sound;

namespace QV.Match;

/// <summary>One line in a stack of spoken lines, with the speaker's card and a mark of his side.</summary>
public sealed class CharaWordItem : SceneView
{
    /// <summary>
    /// Slots 0 to 2 make three visible lines. The slider's fourth item can take a new line while
    /// the oldest one fades out.
    /// </summary>
    const int TOP_POSION = 2;
    const float ITEM_OFFSET = 127;
    const string USER_COLOR_STR = "#00D1BCB2";
    const string OPPONENT_COLOR_STR = "#F5006DB2";
    static readonly Vector2 START_POS = new(40, -10);

    readonly ImageLoader faceImage = Picture("Face");
    readonly Label text = Line("Words", "", Face.Talk);
    readonly Image teamMark = Image("Team", Parts.RowEnd);
    readonly CanvasGroup canvasGroup = new() { Alpha = 0, TakesHits = false };
    int currentPosition;
    Tween? fade;
    Tween? move;

    public bool IsEmptyWordItem { get; private set; } = true;

    protected override SceneObject Build() =>
        Ground(
                "Word",
                Parts.Panel(24, 1),
                Tone.Paper,
                teamMark.At(Left, w: 60),
                faceImage.At(Left, 48, 0, 70, 100),
                text.At(Left, 138, 0, 552, 90)
            )
            .At(BottomLeft, 0, 0, 720, 114)
            .With(canvasGroup);

    /// <summary>
    /// Slot 2, for example, lies at y = -10 + 2 * 127 = 244.
    /// </summary>
    public Vector2 CalcStartPosition() => START_POS + new Vector2(0, currentPosition * ITEM_OFFSET);

    /// <summary>Shows the line in the lowest slot. The older lines must have moved up before.</summary>
    public void SetData(string cardPath, string word, bool isUserTeam, ISoundPlayer? soundPlayer = null)
    {
        Place(0, cardPath, word, isUserTeam, alpha: 0);
        // The sound belongs to the start of the fade, so it comes after the delay and not with the
        // call.
        fade = canvasGroup
            .FadeTo(1, 0.2f)
            .Delay(0.5f)
            .OnStart(() => soundPlayer.PlayMatchSe(QVConstants.Se.Match.SE_UI_MATCH_LINE))
            .Start();
    }

    public void SetPosition(int index, string cardName, string word, bool isUserSide) => Place(index, cardName, word, isUserSide, alpha: 1);

    void Place(int index, string cardPath, string word, bool isUserSide, float alpha)
    {
        // Stops the tweens of the previous line first. A fade-out still running would otherwise
        // call ReleaseItem at its end and empty the new line. Clear also marks the item as empty,
        // so the flag is set to false only afterwards.
        Clear();
        currentPosition = index;
        text.Text = word;
        IsEmptyWordItem = false;
        Rect.AnchoredPosition = CalcStartPosition();
        canvasGroup.Alpha = alpha;
        teamMark.Color = Color.Parse(isUserSide ? USER_COLOR_STR : OPPONENT_COLOR_STR);
        faceImage.LoadImage(cardPath).Forget();
    }

    /// <summary>Moves up one slot. From the top slot, the line fades out and can be reused.</summary>
    public void MoveNextPosition()
    {
        // The new target is calculated from the slot and not from the current height, so a move
        // can be cut short without a lasting offset.
        move?.Kill();
        if (++currentPosition <= TOP_POSION)
        {
            move = this.MoveYTo(CalcStartPosition().Y, 0.5f).Delay(0.25f).Start();
            return;
        }
        fade?.Kill();
        // The item stays occupied until the fade is complete, so a new line can't take it while
        // the old one is still visible.
        fade = canvasGroup.FadeTo(0, 0.5f).OnComplete(ReleaseItem).Start();
    }

    public void Clear()
    {
        fade?.Kill();
        move?.Kill();
        canvasGroup.Alpha = 0;
        ReleaseItem();
    }

    public void ReleaseItem()
    {
        text.Text = "";
        IsEmptyWordItem = true;
    }
}
