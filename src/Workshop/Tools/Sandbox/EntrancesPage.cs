/*
 * Builds a sandbox page whose buttons try out screen entrances, message dialogs, a right-aligned
 * text and a loadable figure. Build wires the buttons and callbacks once, and the handlers then
 * work on shared fields. ShowCommon and ShowStory hand the same five blocks to a temporary
 * performer, which they destroy when the sequence is over. Visit has no flag of its own: it reads
 * the state of the figure, whose callbacks report arrival and departure.
 */
using Performances;
using QV.Anim2D;
using QV.Home;

namespace QV.Tools;

/// <summary>
/// Entrances of screen layouts, simple message dialogs, a label that adapts to its text, and a figure that reports when it appears and
/// disappears.
/// </summary>
sealed class EntrancesPage : SceneView
{
    readonly QVButton common = Button("Common", "メニューの登場");
    readonly QVButton story = Button("Story", "ストーリーの登場");
    readonly QVButton plain = Button("Plain", "メッセージ");
    readonly QVButton framed = Button("Framed", "ボタンつき");
    readonly QVButton longer = Button("Longer", "文字をふやす");
    readonly QVButton visit = Button("Visit", "呼ぶ・帰す");
    readonly Anim2DCharacterController visitor = new();
    readonly MessageDialog message = new();
    readonly QVButtonMessageDialog buttonMessage = new();
    readonly TextAlignmentComponent fitted = new(TextAlignmentComponent.AlignmentDirection.Right);
    /// <summary>
    /// The index is centred on the middle block, so the X offsets are -540, -270, 0, 270 and 540.
    /// With a width of 240 this leaves gaps of 30.
    /// </summary>
    readonly SceneObject[] blocks =
    [
        .. Enumerable.Range(0, 5).Select(static i => Well($"Block{i}").At(Center, (i - 2) * 270, 150, 240, 150)),
    ];
    readonly CanvasGroup group = new();

    protected override SceneObject Build()
    {
        message.Open().IsActive = false;
        OnTap(common, ShowCommon);
        OnTap(story, ShowStory);
        OnTap(plain, ShowPlain);
        OnTap(framed, () => buttonMessage.Tell("メッセージ", "ボタンを押すと閉じます", "閉じる"));
        // The length runs from 1 to 12 and starts again: 1 gives 2, and 12 gives 12 % 12 + 1 = 1,
        // so the text is never empty.
        OnTap(longer, () => fitted.Text = new('右', fitted.Text.Length % 12 + 1));
        OnTap(visit, Visit);
        visitor.SetSize(0.3f);
        visitor.SetLocalPosition(new(0, -12));
        visitor.SetInitializedCallback(() => Toasts.Show($"来ました 口 {visitor.GetLipSyncHeight()}"));
        visitor.SetDestroyCallback(() => Toasts.Show($"帰りました 口 {visitor.GetLipSyncHeight()}"));
        On(visitor.OnDestroyAsObservable(), () => visit.Kind = Kind.On);
        buttonMessage.SetOnClose(buttonMessage.Hide);
        return Panel(
            "Entrances",
            Group("Blocks", [.. blocks]).With(group),
            Line("Fitted", "右", Face.Title, align: TextAlign.Right).With(fitted).At(Center, 420, -60, 600, 60),
            message.At(Center, -360, -60, 600, 150),
            Across(18, [.. new[] { common, story, plain, framed, longer }.Select(static button => button.WithSize(312, 84))])
                .At(Bottom, 0, 48, h: 84),
            visitor.At(BottomLeft, 60, 240, 180, 420),
            visit.At(BottomLeft, 24, 156, 252, 72),
            DialogLayer(buttonMessage)
        );
    }

    /// <summary>
    /// An id of 0 counts as no figure loaded, so the same button loads one or removes the present
    /// one.
    /// </summary>
    Task Visit()
    {
        if (visitor.Anim2DdCharaId == 0)
            return visitor.OnInitializedAsyncOrlin(isLocal: true);
        visitor.OnDestroyAnim2DModel();
        return Task.CompletedTask;
    }

    async Task ShowCommon()
    {
        var performer = Object.Add(new CommonUICanvasPerformer(blocks[0], blocks[1]));
        performer.Initialize();
        await performer.Begin();
        await performer.End();
        // The second entrance leaves the blocks in their entered state before the performer goes.
        await performer.Begin();
        performer.Destroy();
    }

    async Task ShowStory()
    {
        var performer = Object.Add(new StoryTopViewPerformer(group, blocks[1], blocks[3], blocks[0], [blocks[4]], blocks[2]));
        performer.Initialize();
        await performer.Begin();
        performer.Destroy();
    }

    async Task ShowPlain()
    {
        message.SetMessage("一秒で消えます");
        message.OnShow(static () => Toasts.Show("閉じました"));
        await Wait.Seconds(1, Lifetime);
        message.OnHide();
    }
}
