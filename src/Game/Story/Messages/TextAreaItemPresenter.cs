using QV.Sound;
using QV.Story;

namespace QV.ADV;

/// <summary>One message window: its sheet, name plate and marks, and the typewriter.</summary>
/// <param name="isBuiltIn">The window at the foot of the screen, which starts faded out. Others are plain sheets that a script places.</param>
public sealed class TextAreaItemPresenter(bool isBuiltIn) : SceneView, IScriptCommandPresenter
{
    const float BobHeight = 30;
    const float BobSeconds = 0.5f;
    const float WakeWidth = 690;

    readonly CanvasGroup canvasGroup = new() { Alpha = isBuiltIn ? 0 : 1 };
    readonly Image sheet = Image("Sheet", isBuiltIn ? Parts.Dialog : Parts.Panel());
    readonly Image nextMark = Image("Next", Parts.Ball);
    readonly TextPlate autoMark = Tag("Auto", Text("ADV_MENU_AUTO"), Tone.Main);
    readonly QVButton voiceButton = Round("Voice", "sound");
    readonly NamePlate plate = new();
    readonly ScenarioRichText messageText = new(Label("Message", "", new(isBuiltIn ? 48 : TextAreaItemModel.DefaultFontSize)));
    TextAreaItemModel model = null!;
    AdvStage stage = null!;
    Tween? bobbing;
    bool isWaiting;

    public bool IsTelop { get; private set; }
    public bool IsCurrentTextAreaIntoTelep => canvasGroup.Alpha >= 1;
    public bool IsCurrentTextArea => IsCurrentTextAreaIntoTelep && !IsTelop;
    public bool IsAutoMode => Scene.IsMenuAutoMode;

    /// <summary>The part of the sheet between its round corners, in world units; null while the stage may show through.</summary>
    public Rect? OpaqueArea
    {
        get
        {
            if (!Object.IsActiveInTree || !IsCurrentTextArea)
                return null;
            var area = Rect.Area;
            var corner = new Vector2(54, 6);
            return Engine.Rect.Between(ToWorld(area.Min + corner), ToWorld(area.Max - corner));

            Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, Transform.World);
        }
    }

    static AdvSceneController Scene => AdvSceneController.Instance!;
    static bool HasVoice => StoryDataController.Instance.IsAdvVoicePlay && Scene.IsPlayVoiceMessage;
    Label Mesh => messageText.Mesh;

    protected override SceneObject Build()
    {
        Mesh.LineSpacing = isBuiltIn ? 27 : 12;
        Mesh.At(Fill, 30, 18).With(messageText);
        if (isBuiltIn)
            Mesh.Rect.Insets = (78, 24, 150, 48);
        // The marks move or pulse all the time, so they have a canvas of their own.
        var marks = Group("Marks", nextMark.At(BottomRight, 54, 36, 54, 54)).With(new Canvas { Order = AdvSceneView.WindowOrder + 1 });
        var window = Group(
            "MessageWindow",
            sheet.At(Fill),
            Mesh,
            plate.At(TopLeft, -33, -81),
            voiceButton.At(TopRight, 45, 33, 72, 72),
            autoMark.At(BottomRight, 30, 30, h: 42),
            marks
        );
        if (isBuiltIn)
            window.AddChild(Image("Wake", Parts.Wake).At(Right, w: WakeWidth), 1);
        nextMark.Object.IsActive = autoMark.Object.IsActive = voiceButton.Object.IsActive = false;
        return window.With(canvasGroup);
    }

    public void Initialize(TextAreaItemModel item, AdvStage stage)
    {
        model = item;
        this.stage = stage;
        item.Presenter = this;
        Mesh.Align = new((int)item.Alignment % 3 / 2f, 1 - (int)item.Alignment / 3 / 2f);
        OnTap(voiceButton, ReplayVoice);
        On(Scene.OnAutoMode, ShowMarks);
    }

    public void Touch()
    {
        model.IsNext = model.IsTouch;
        model.IsTouch = true;
    }

    /// <summary>Advances the line.</summary>
    public void SetNextAction() => model.IsNext = true;

    public void UpdateName(string name, Color background)
    {
        plate.ShowName(name);
        plate.BackgroundColor = background;
    }

    public void UpdateNameBackground(string subName, string name, string path) => plate.Show(subName, name, path);

    public void HideName() => plate.Show("", "", "");

    public void OnClean() => messageText.Text = "";

    /// <summary>The line is advanced: its text, marks and voice go.</summary>
    public void OnCleanMassage()
    {
        OnClean();
        isWaiting = voiceButton.Object.IsActive = false;
        ShowMarks();
        stage.Sound.OnStopVoice(QVConstants.ADV.StopMessageVoiceDuration);
        Scene.Reset();
    }

    /// <summary>Restyles the window for good: centred letters, no name.</summary>
    /// <param name="fontColor">Null for the usual colour.</param>
    public void UpdateTelop(int fontSize, Color? fontColor, Color background)
    {
        IsTelop = true;
        Mesh.Size = fontSize;
        Mesh.Color = fontColor ?? Tone.Ink;
        Mesh.Align = TextAlign.Center;
        foreach (var part in new[] { sheet, nextMark, Object.Find("Wake")?.Get<Image>() })
            part?.Color = background;
        HideName();
    }

    public async Task UpdateCanvas(bool isIn, float duration, CancellationToken lifetime)
    {
        canvasGroup.TakesHits = isIn;
        autoMark.Object.IsActive &= isIn;
        if (duration > 0)
            await Tweens.Value(isIn ? 0 : 1, isIn ? 1 : 0, duration, alpha => canvasGroup.Alpha = alpha, Ease.Linear).Play(lifetime);
        canvasGroup.Alpha = isIn ? 1 : 0;
    }

    /// <summary>Types the model's line. Ends when it is fully shown and, in auto mode, after the pause.</summary>
    public async Task UpdateMessage(CancellationToken lifetime)
    {
        voiceButton.Object.IsActive = HasVoice;
        if (IsTelop)
            ScenarioLogger.Path = "";
        stage.Characters.OnSetLipsync();
        ShowMarks();
        messageText.Text = model.Message;
        ScenarioLogger.Write(Mesh.Text);

        if (model.Interval > 0)
            await Type(lifetime);
        messageText.TextRubyTypewriter.SetText(int.MaxValue);
        if (model.Interval <= 0)
            await Pause(model.Conditioner.A2DAutoLipSyncDuration, () => model.IsTouch || !IsHeld(), lifetime);
        stage.Characters.StopAutoMouth();
        await Pause(QVConstants.ADV.DefaultAutoInterval, () => model.IsNext || !IsAutoMode, lifetime);
        model.IsTouch = isWaiting = true;
        ShowMarks();
    }

    /// <summary>
    /// A line that shows at once stays for a while where no voice gives the time. That includes the narration of a voiced story,
    /// which auto mode would take away before it can be read.
    /// </summary>
    bool IsHeld() => model.Conditioner.IsWaitForMessageProcessTermination || (IsAutoMode && !HasVoice);

    async Task Type(CancellationToken lifetime)
    {
        var typewriter = messageText.TextRubyTypewriter;
        // Counted from the start of the line: what a frame is late for one letter must not delay the next.
        double due = Time.Now;
        foreach (int count in typewriter.Steps())
        {
            due += model.Interval;
            await Pause((float)(due - Time.Now), () => model.IsTouch, lifetime);
            typewriter.SetText(count);
        }
        await Pause(float.MaxValue, () => model.IsTouch || RIVudadAroduvo.Instance?.IsVoicePlaying != true, lifetime);
    }

    static Task Pause(float seconds, Func<bool> isCutShort, CancellationToken lifetime)
    {
        double end = Time.Now + seconds;
        return isCutShort() ? Task.CompletedTask : Wait.Until(() => isCutShort() || Time.Now >= end, lifetime);
    }

    void ReplayVoice()
    {
        stage.Sound.OnLogDialogStopVoice();
        stage.Sound.OnLogDialogPlayVoice(Scene.CueSheet, Scene.CueName, isLipsync: true);
    }

    void ShowMarks()
    {
        autoMark.Object.IsActive = IsAutoMode && IsCurrentTextAreaIntoTelep;
        nextMark.Object.IsActive = isWaiting && !IsAutoMode;
        bobbing?.Kill();
        nextMark.Rect.AnchoredPosition = new(-54, 36 + BobHeight);
        bobbing = nextMark.Object.IsActive ? nextMark.MoveYTo(36, BobSeconds, Ease.Linear).Loop(repeat: Repeat.BackAndForth).Start() : null;
    }
}
