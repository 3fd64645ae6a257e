using Art.Interface;
using R3;

namespace QV.UI;

/// <summary>A character's line on a menu screen: a sheet with the name on its edge, and a button that repeats the line.</summary>
public sealed class CharaSpeechDialogView(string name = "CharaSpeech") : SceneView
{
    /// <summary>The guide of the game.</summary>
    const int Guide = 30;
    const float Duration = 0.3f;
    readonly TextPlate charaName = Band("CharaName");
    readonly Label speech = Label("Speech", "", Face.Talk);
    SceneObject sheet = null!;

    /// <summary>The part of the sheet that points at the speaker.</summary>
    static Sprite Tail =>
        Parts.Whole(
            "speech tail",
            static (pen, r) => pen.Fill(Shape.Lines(true, [r.Left, r.Bottom, r.Right, r.Top, r.Right - 24, r.Bottom]), Look.Colors.Paper)
        );

    Tween? motion;

    public QVButton VoiceButton { get; } = Round("Voice", "sound");

    protected override SceneObject Build()
    {
        speech.LineSpacing = 12;
        speech.Fit = TextFit.Shrink;
        sheet = Panel(
                "Sheet",
                Image("Tail", Tail).At(TopRight, 84, -39, 84, 42),
                charaName.At(TopLeft, -18, -30, h: 60),
                speech.At(Fill, 45, 39),
                VoiceButton.At(BottomRight, 24, 24, 66, 66)
            )
            .At(Fill);
        speech.Rect.Insets = (45, 24, 96, 36);
        return Sized(name, new(801, 192), sheet);
    }

    public Observable<Unit> VoiceButtonOnClickAsObservable() => VoiceButton.OnClickAsObservable();

    /// <summary>Shows a line. An unknown character changes nothing; an empty text keeps the previous one.</summary>
    public void SetCharaNameSerif(int charaId, string? voiceWords)
    {
        if (DatabaseManager.Instance.CharacterMasterTable.FindById(charaId) is not { } row)
            return;
        SetCharaName(row.FullName);
        if (!string.IsNullOrEmpty(voiceWords))
            SetSpeech(voiceWords);
    }

    public void SetOrlin(string? voiceWords) => SetCharaNameSerif(Guide, voiceWords);

    public void SetCharaName(string? charaName) => this.charaName.Text = charaName ?? "";

    public void SetSpeech(string? speech) => this.speech.Text = speech ?? "";

    public void SetData(string charaName, string speech)
    {
        SetCharaName(charaName);
        SetSpeech(speech);
    }

    /// <summary>Hides the sheet before its opening animation.</summary>
    public void AnimationInitialize() => sheet.Transform.LocalScale = new(0, 0, 1);

    public Task OnShow(CancellationToken token) => Grow(1, token);

    public Task OnHide(CancellationToken token) => Grow(0, token);

    Task Grow(float to, CancellationToken token)
    {
        motion?.Kill();
        sheet.Rect.Pivot = new(0.5f);
        motion = sheet.ScaleTo(to, Duration, to > 0 ? Ease.OutBack : Ease.InQuad).RealTime();
        return motion.Play(token);
    }
}
