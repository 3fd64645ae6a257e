/*
 * Keeps one marker per joined character and places it by his position on the screen. Init builds
 * the markers for a drill and has to run before one can be shown. ShowEffectImg leaves a marker
 * standing until HideEffectImg; StartEffect shows it and lets it rise and fade. Ids without a
 * marker are passed over.
 */
using Performances.Drills;

namespace QV.Practice;

/// <summary>A marker beside each joined character: still while an item is held, rising when his motivation rises.</summary>
public sealed class PracticeMotivationUpEffectManager : SceneView
{
    /// <summary>
    /// Added to the character's position in the world, before the camera projects it onto the
    /// screen.
    /// </summary>
    static readonly Vector3 MotivationIconOffset = new(0, 4.5f, 0);

    Dictionary<int, PracticeMotivationUpEffect> list = [];
    PracticeBase drill = null!;

    protected override SceneObject Build() => Group("MotivationUp");

    public void Init(PracticeBase loaded, IEnumerable<int> charaIds)
    {
        drill = loaded;
        // An id given twice would throw here. The new markers replace those of the drill before.
        list = charaIds.ToDictionary(static id => id, static _ => new PracticeMotivationUpEffect());
        Object.ReplaceChildren(list.Values);
    }

    public void ShowEffectImg(int charaId, bool bonusFlg) =>
        list.GetValueOrDefault(charaId)?.ShowImg(GetPlayerScreenPos(drill, charaId, MotivationIconOffset, Object), bonusFlg);

    public void StartEffect(int charaId, bool bonusFlg)
    {
        // Sets place and full opacity first, since Rise only moves and fades from where the marker
        // stands.
        ShowEffectImg(charaId, bonusFlg);
        list.GetValueOrDefault(charaId)?.Rise();
    }

    public void HideEffectImg()
    {
        foreach (var marker in list.Values)
            marker.HideImg();
    }

    /// <summary>A point near a character, in the coordinates of <paramref name="canvas"/>; zero when he is not on the field.</summary>
    public static Vector2 GetPlayerScreenPos(PracticeBase drill, int charaId, Vector3 offset, SceneObject canvas) =>
        drill.Players.FirstOrDefault(player => player.CharaId == charaId) is { } found
            ? Screen.ToLocal(drill.Camera.ToScreen(found.Position + offset), canvas)
            : Vector2.Zero;
}

sealed class PracticeMotivationUpEffect : SceneView
{
    const float DURATION_MOVE_EFFECT = 1;

    readonly CanvasGroup upEffectGroup = new() { Alpha = 0, TakesHits = false };
    readonly TextPlate upEffectHeighImg = Tag("Bonus", "×2", Tone.Main);
    Tween? upEffect;

    protected override SceneObject Build() =>
        Group(
                "Marker",
                Image("Plate", Parts.Plate, Tone.Coral).At(Fill),
                Line("Words", Text("PRACTICE_RUN_MOTIVATION_UP"), Face.Tag, Tone.Paper, TextAlign.Center).At(Fill, 15),
                upEffectHeighImg.At(Top, 0, -39, h: 42)
            )
            .At(Center, 0, 0, 174, 48)
            .With(upEffectGroup);

    public void ShowImg(Vector2 position, bool bonusFlg)
    {
        // A rise still running would go on fading and moving the marker. Stopped here, a second
        // raise within the second starts afresh beside the character.
        upEffect?.Kill();
        Rect.AnchoredPosition = position;
        upEffectHeighImg.Object.IsActive = bonusFlg;
        upEffectGroup.Alpha = 1;
    }

    public void HideImg() => upEffectGroup.Alpha = 0;

    /// <summary>
    /// Within 1 s the marker moves by 30 and fades to nothing. The tween is kept so that the next
    /// ShowImg can stop it.
    /// </summary>
    public void Rise() =>
        upEffect = Tween
            .Sequence()
            .Append(upEffectGroup.FadeTo(0, DURATION_MOVE_EFFECT, Ease.Linear))
            .Join(this.MoveBy(new(0, 30), DURATION_MOVE_EFFECT, Ease.Linear))
            .Start();
}
