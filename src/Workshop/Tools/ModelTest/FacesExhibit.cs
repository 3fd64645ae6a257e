/*
 * Shows a grid of heads, each labelled with the face, mouth shape or gaze it holds. Arrange loads
 * the heads, pairs them in order with a list of named poses, and adds buttons that change all
 * heads at once. Afterwards Move animates only the last two, one speaking and one looking around.
 */
using Art.World3D;
using QV.Chara;

namespace QV.Tools;

/// <summary>All heads, each with another face, vowel or direction of the eyes.</summary>
sealed class FacesExhibit : Exhibit
{
    const int Columns = 9;
    const int FaceGroups = 13;
    const float Across = 0.36f;
    const float Down = 0.49f;
    static readonly string[] Vowels = ["あ", "い", "う", "え", "お"];
    static readonly (string Name, Vector2 Way)[] Gazes = [("右", new(1, 0)), ("左", new(-1, 0)), ("上", new(0, 1)), ("下", new(0, -1))];

    readonly float[] spoken = new float[Vowels.Length];
    CharaHead[] heads = [];
    int group;
    int blend;

    protected override async Task Arrange()
    {
        Watch(new(0, 0.02f, 0), 8, new(0, 0), 14);
        var templates = await Task.WhenAll(
            Players.All.Keys.Select(id => Loader.LoadHeadModelAsync(AssetDataLoad.GetCharacterHeadTemplatesPath(id)))
        );
        Lifetime.ThrowIfCancellationRequested();
        heads = [.. templates.Select(template => template!.Make<CharaHead>(Object))];
        List<(string Name, Action<CharaHead> Show)> shows =
        [
            .. Faces.All.Select(static (string, Action<CharaHead>) (look) => (look.Name, head => head.SetTimelineFaceWeight(look.Weights))),
            .. Vowels.Select(
                static (string, Action<CharaHead>) (name, at) =>
                    (name, head => head.SetLipMorphAmount([.. Vowels.Select((_, i) => i == at ? 1f : 0)]))
            ),
            .. Gazes.Select(static (string, Action<CharaHead>) (gaze) => (gaze.Name, head => head.SetEyeLookDirection(gaze.Way))),
            ("話す", static _ => { }),
            ("目で追う", static _ => { }),
        ];
        // Zip ends with the shorter list. The last two poses do nothing because Move drives the
        // last two heads, so their labels fit only while there are as many poses as heads.
        foreach (var (i, (head, (name, show))) in heads.Zip(shows).Index())
        {
            var place = new Vector3((i % Columns - (Columns - 1) / 2f) * Across, (1 - i / Columns) * Down - 0.08f, 0);
            head.Transform.LocalAngles = new(0, i % 2 == 0 ? 14 : -10, 0);
            // The head is turned first because that moves its last joint; subtracting the joint's
            // position then puts the joint, not the head's origin, on the grid place.
            head.Transform.LocalPosition = place - head.Joints[^1].Position;
            show(head);
            Tag(name, place - Vector3.UnitY * 0.15f);
        }
        // The count runs on across heads and taps, so neighbours get different ids: 12 gives 13,
        // then 13 gives 1 again.
        Offer("表の表情", () => heads.Foreach(head => head.SetCharaHeadExpressionByMasterId(group++ % FaceGroups + 1)));
        Offer("一つずつ", () => heads.Foreach(Blend));
        Offer("赤面", () => heads.Foreach(Blush));
        Offer("もどす", () => heads.Foreach(static head => head.ResetExpressionWeight()));
        Offer(
            "風",
            () => heads.Foreach(static head => head.UpdateHeadWind(head.JiggleManager!.Wind == null ? Vector3.UnitX : Vector3.Zero))
        );
        AddSets();
    }

    /// <summary>Shows the next of the five expressions at full strength.</summary>
    void Blend(CharaHead head)
    {
        // Counts once per tap, at the first head, so that all heads show the same expression. The
        // first tap raises blend to 1 and shows HappyBlend; the fifth comes round to SmileBlend.
        if (head == heads[0])
            blend++;
        foreach (var (i, one) in new[] { head.SmileBlend, head.HappyBlend, head.SadBlend, head.SeriouslyBlend, head.SpecialBlend }.Index())
            one.Value = i == blend % 5 ? 1 : 0;
    }

    /// <summary>Shows only the cheeks of the smile.</summary>
    static void Blush(CharaHead head)
    {
        head.SetHeadPresetBlendShape("cheekweight", 1);
        head.ExpressionBlendShapes[ExpressionType.Smile].ForEach(static shape => shape.ApplyMaterial());
    }

    /// <summary>Adds custom sets to the presets, as a tool may do.</summary>
    void AddSets()
    {
        var presets = new ExpressionPresets();
        var label = Label("Sets", "", Face.Small);
        View.Stage.AddChild(label.At(Edge.TopLeft, 60, 120, 1200, 36));
        Offer("組を足す", () => Change(presets.AddCustomSet));
        Offer("組を消す", () => Change(presets.DeleteCustomSet));
        // An empty change fills the label at the start.
        Change(static () => { });

        void Change(Action change)
        {
            change();
            label.Text = string.Join(
                '　',
                presets.Presets.Concat(presets.GetCustomSetList()).Select(static set => set.IsCustom ? set.CustomName : $"{set.Type}")
            );
        }
    }

    protected override void Move()
    {
        // A new step comes seven times a second. Steps 0 to 6 give 0, 3, 6, 2, 5, 1, 4; as there
        // are five vowels, 5 and 6 match none and set every weight to 0.
        for (int i = 0; i < spoken.Length; i++)
            spoken[i] = (int)(Clock * 7) * 3 % 7 == i ? 1 : 0;
        heads[^2].SetLipMorphAmount(spoken);
        heads[^1].SetEyeLookDirection(new(MathF.Cos(Clock * 2), MathF.Sin(Clock * 2)));
    }
}
