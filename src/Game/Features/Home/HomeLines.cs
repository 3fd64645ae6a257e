using QV.AssetBundle;
using QV.Sound;
using QV.Temporary;
using R3;

namespace QV.Home;

/// <summary>What the character in focus says: on arrival, at a tap, and when nothing happens.</summary>
public sealed class HomeLines(HomeView view, HomeModel model, ISoundPlayer sound) : Component
{
    const float ShortestFace = 3;
    LoopTimer idleTimer = null!;
    int spokenLines;

    /// <summary>The voices of the characters are being loaded.</summary>
    public bool runningUpdateCharacterVoice { get; private set; }

    static bool IsPassChatOpen => QVSystemScene.GetInstance()!.PassChatButton?.IsActivePassChat == true;

    protected override void OnCreated() => Object.Add(idleTimer = new(UpdateSerifWait));

    /// <summary>Says the greeting, and starts the idle lines.</summary>
    public void Begin()
    {
        UpdateSerif();
        On(Observable.EveryValueChanged(this, static _ => IsPassChatOpen), PauseIdleLines);
    }

    void PauseIdleLines(bool isPaused)
    {
        if (isPaused)
            idleTimer.Stop();
        else
            idleTimer.SetTimer(HomeModel.IdleSeconds);
    }

    public async Task UpdateCharacterVoice()
    {
        if (UserProxy.IsTutorial)
            return;
        runningUpdateCharacterVoice = true;
        try
        {
            await AssetManager.Instance.PreloadRawAssetAsync([
                .. view.Carousel.GetCardCharacterIds.Distinct().SelectMany(model.UpdateCharacterVoice),
            ]);
        }
        finally
        {
            runningUpdateCharacterVoice = false;
        }
    }

    /// <summary>Says a line that fits the moment, or an answer to a touch.</summary>
    public void UpdateSerif(bool touchAnim2d = false)
    {
        idleTimer.ReStart();
        Say(touchAnim2d ? model.VoiceDataReader.GetRandomAnim2DVoiceMaster : FittingLine);
    }

    /// <summary>Each visit has a new reader, which may choose the line that the last visit ended with. Then the next one is said.</summary>
    CharacterVoiceMaster? FittingLine(int character)
    {
        var line = Choose();
        if (line?.Id == TemporaryVariable.Home.SpokenLineId)
            line = Choose();
        TemporaryVariable.Home.SpokenLineId = line?.Id ?? 0;
        return line;

        CharacterVoiceMaster? Choose() =>
            model.VoiceDataReader.GetValue(character, ServerClock.Instance.Now, view.Carousel.GetCardCharacterIds);
    }

    /// <summary>Says an idle line, unless a dialog is open.</summary>
    void UpdateSerifWait()
    {
        if (!DialogManager.Instance.IsShow)
            Say(model.VoiceDataReader.GetRandomWaitVoiceMaster);
    }

    void Say(Func<int, CharacterVoiceMaster?> choose)
    {
        if (UserProxy.IsTutorial || view.Carousel.GetCurrentCard is not { } card)
            return;
        spokenLines++;
        var line = model.CurrentVoiceMaster = choose(card.CharacterId);
        view.Speech.SetData(card.CharacterName, line?.VoiceWords ?? "");
        (line == null ? view.Speech.OnHide(Lifetime) : view.Speech.OnShow(Lifetime)).Forget();
        PlayCurrentVoiceMaster();
        if (card.IsAnim2D && line is { PlayMotion: not "" })
            PlayCurrentVoiceAnim2DMotion(card, line).Forget();
    }

    public void PlayCurrentVoiceMaster()
    {
        sound.StopVoice();
        if (!IsPassChatOpen)
            sound.PlayVoiceByCharacterVoiceMaster(model.CurrentVoiceMaster);
    }

    /// <summary>Plays the motion of a line, and keeps its expression until the line has ended.</summary>
    async Task PlayCurrentVoiceAnim2DMotion(HomeCharacterCard card, CharacterVoiceMaster line)
    {
        int own = spokenLines;
        card.Figure.OnFace(line.PlayFacial);
        card.Figure.OnPlayAnimation(line.PlayMotion);
        await Wait.RealSeconds(ShortestFace, card.Lifetime);
        await Wait.While(() => sound.IsVoicePlaying && own == spokenLines, card.Lifetime);
        if (own == spokenLines)
            card.Figure.OnFace(QVConstants.Anim2D.FACE_NOMARL);
    }
}
