/*
 * Demonstrates helpers for story text, backgrounds, dialogs, lookups and figures on a single page.
 * OnStarted fills the text samples at once, writes one line to the shared log, connects the
 * buttons and starts loading a figure in the background. The remaining samples run on a tap and
 * are independent of each other, but several need rows in the master tables.
 */
using QV.ADV;
using QV.AssetBundle;
using QV.Story;

namespace QV.Tools;

/// <summary>Examples of the helpers for stories that no story uses.</summary>
public sealed class StoryPartsPage : SceneView
{
    /// <summary>
    /// Used both for the width of the labels and for the line breaks that the formatter calculates,
    /// so the two agree.
    /// </summary>
    const float SampleWidth = 450;
    const string TablePath = "ADV/Samples/table";

    readonly ScenarioText broken = Make("Broken", new ScenarioText { Color = Tone.Ink });
    readonly Label ruby = Label("Ruby", "", Face.Talk);
    readonly Label table = Label("Table", "", Face.Talk);
    readonly AdvBackground background = new();
    readonly QVButton expand = Button("Expand", "背景を寄せる");
    readonly QVButton loading = Button("Loading", "短いロード");
    readonly QVButton questions = Button("Questions", "メニューの質問");
    readonly QVButton items = Button("Items", "アイテムの報酬");
    readonly QVButton lookups = Button("Lookups", "表の検索");
    readonly QVButton moments = Button("Moments", "独自の動作");
    readonly SceneObject person = Group("Person");

    /// <summary>
    /// The background has the same size as its window, 640 by 360. The mask cuts off whatever moves
    /// past that edge when the image is expanded.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            "StoryParts",
            broken.At(TopLeft, 0, 0, SampleWidth, 120),
            ruby.At(TopLeft, 0, 132, SampleWidth, 90),
            table.At(TopLeft, 0, 222, SampleWidth, 60),
            lookups.At(BottomLeft, 348, 0, 330, 72),
            moments.At(BottomLeft, 0, 360, 330, 72),
            items.At(BottomLeft, 0, 270, 330, 72),
            questions.At(BottomLeft, 0, 180, 330, 72),
            expand.At(BottomLeft, 0, 90, 330, 72),
            loading.At(BottomLeft, 0, 0, 330, 72),
            Group("Window", Image("Bay", "Image/ADV/Background/bay_dusk_png").At(Center, 0, 0, 640, 360).With(background))
                .At(Center, 0, 0, 640, 360)
                .With(new RectMask()),
            person.At(Right, 0, 0, 420, 630)
        );

    protected override void OnStarted()
    {
        const string sentence = "「まだ間に合う」と、湊は<b>全速力</b>で走った。Full speed で、港まで。";
        // The formatter measures with the label's own size and the sample width, so both must be
        // settled before the text is set.
        broken.SetText(new RichTextFormatter(broken).Replace(sentence, (int)broken.Size, SampleWidth));
        new TextRubyTypewriter(ruby).Play(TextRubyUtility.GetExpandText("<r=なぎ>凪</r><r=はま>浜</r>の<r=あさ>朝</r>"), 4, 0.25f, null);
        // Registered before the load below, which asks for the same path. The last field is in
        // quotes because it contains a comma.
        UResources.Register(TablePath, static () => "id,command_name,arg_9\n番号,命令,本文\n1,TextSetMessage,\"表の一行, 読了\"");
        new AdvAssetLoader().Load<string>(TablePath, (_, csv) => table.Text = new CsvParser().Parse(csv!)[0].GetContent());
        ScenarioLogger.Clear();
        // The name is set before Write, which receives only the sentence, here without its bold
        // tags.
        ScenarioLogger.Name = "湊";
        ScenarioLogger.Write(sentence.WithoutMarkup());
        OnTap(questions, AskMenuQuestions);
        OnTap(items, ShowItemRewards);
        OnTap(lookups, TellLookups);
        OnTap(moments, TellMoments);
        OnTap(expand, background.OnExpandDirection);
        OnTap(loading, ShowLoading);
        Run(ShowSlowMotion);
    }

    async Task AskMenuQuestions()
    {
        // Each dialog is awaited before the next opens, so they never overlap. The answers are
        // ignored. The last one needs at least one row in the school table.
        await StoryDialogExecutor.OnViewDebugStoryNotReadDialog(Lifetime);
        await StoryDialogExecutor.OnViewStoryReleseAnnounceDialog("物語のかぎ", 1, Lifetime);
        await StoryDialogExecutor.OnViewStoryReadAnnounceDialog(DatabaseManager.Instance.StorySchoolMasterTable.Rows[0], 0, Lifetime);
    }

    Task ShowItemRewards() =>
        Dialogs.Open(
            new AdvEndSubscriptionDialog(),
            dialog =>
            {
                // Several rows can give the same reward. DistinctBy keeps the first for each
                // RewardId, so no reward is listed twice.
                dialog.SetItems(DatabaseManager.Instance.StoryRewardMasterTable.Rows.DistinctBy(static row => row.RewardId));
                return dialog.Tell(Lifetime);
            }
        );

    /// <summary>Shows when the story is skipped and when it ends.</summary>
    sealed class Announcer : AdvGeneralExecutor
    {
        sealed class MenuAnnouncer : AdvUiActionExecutor
        {
            public override void OnSkip() => Toasts.Show("スキップしました");
        }

        /// <summary>
        /// Hands over the inner executor at construction, because TellMoments reaches OnSkip
        /// through the AdvUiActionExecutor property.
        /// </summary>
        public Announcer() => OnInit(new MenuAnnouncer());

        public override void OnComplete() => Toasts.Show("読み終わりました");
    }

    static void TellLookups()
    {
        // Uses the last event episode, so the table must not be empty.
        var episode = DatabaseManager.Instance.StoryEventMasterTable.Rows[^1];
        int item = StoryMaster.GetRewardItemId(episode.RewardGroupId);
        string read = StoryMaster.IsEventStoryRead(episode.Id) ? "読んだ" : "読んでいない";
        Toasts.Show(
            $"湊の組 {StoryMaster.GetFirstCharacterCombinationMaster(1).Count}、"
                + $"報酬 {item}×{StoryMaster.GetRewardItemSumNum(episode.RewardGroupId)}、前の話は{read}"
        );
    }

    static void TellMoments()
    {
        // Calls both moments directly through the interface, in the order of a skipped story, so
        // the two messages appear without any story being played.
        IAdvExecutor executor = new Announcer();
        executor.AdvUiActionExecutor.OnSkip();
        executor.OnComplete();
    }

    static async Task ShowLoading()
    {
        // Takes the token of the whole app instead of the page's Lifetime, so the end of this page
        // does not cancel it and GoBack can still follow.
        await StoryDataController.Instance.LoadShortLoadingScene(App.Current.Quitting.Token);
        await GoBack();
    }

    async Task ShowSlowMotion(CancellationToken token)
    {
        // Without a figure to load, the method ends here and the place for the person stays empty.
        if (
            await AssetManager.Instance.LoadAssetImmediatelyAsync<FigureSource>(AssetDataLoad.FormatAnim2dPath(1, 1), token)
            is not { } source
        )
            return;
        person.AddChild(Figure.Open(source, out var figure, order: 1, zoom: 0.4f));
        // The player is added to the figure's own object, which exists only after Open, and then
        // plays the nod.
        figure.Object.Add(new A2DMotionPlayer()).PlayMotion("mtn_nod");
    }
}
