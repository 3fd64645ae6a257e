using QV.Anim2D;
using QV.Sound;
using R3;

namespace QV.Home.LoginBonus;

/// <summary>The character of the month with one of his lines. <see cref="Speech"/> is placed apart, on a canvas above the figure's.</summary>
public sealed class LoginBonusSpeaker(ISoundPlayer? sound, int order) : SceneView
{
    readonly Anim2DCharacterController figure = new(order);
    CharacterVoiceMaster? line;
    int character;

    public CharaSpeechDialogView Speech { get; } = new();
    public ISoundPlayer? Sound { get; set; } = sound;

    /// <summary>Each tap draws another line in place of repeating the first.</summary>
    public bool ChangesLine { get; init; }

    /// <summary>Seconds between the end of the figure's load and its appearance.</summary>
    public float EntranceDelay { get; init; }

    protected override SceneObject Build()
    {
        OnTap(Speech.VoiceButton, Answer);
        OnTap(figure.OnPointerDownAsObservable(), (Unit _) => Touch());
        figure.SetSize(1.05f);
        return Group("Speaker", figure.At(Fill));
    }

    /// <summary>Ends when his figure is ready or cannot be loaded. The first character then takes his place.</summary>
    public async Task Show(int characterId, int costumeType)
    {
        character = characterId;
        DrawLine();
        // The daily bonus shows nobody who has nothing to say; the calendar shows him silent.
        bool appears = character != 0 && (line != null || ChangesLine);
        Object.IsActive = appears;
        Speech.Object.IsActive = appears;
        if (!appears)
            return;
        figure.SetLipSyncParameter(true);
        figure.SetRawImage(false);
        await figure.ShowOrFirst(character, costumeType).WaitAsync(Lifetime);
        Run(async token =>
        {
            await Wait.Seconds(EntranceDelay, token);
            figure.SetRawImage(true);
        });
    }

    void DrawLine()
    {
        line = new LoginbonusVoiceDataReader(character).GetRandomValue();
        Speech.SetCharaNameSerif(character, line?.VoiceWords);
    }

    public void PlayVoice()
    {
        Sound?.StopVoice();
        Sound?.PlayVoiceByCharacterVoiceMaster(line);
    }

    void Answer()
    {
        if (ChangesLine)
            DrawLine();
        PlayVoice();
    }

    void Touch()
    {
        if (line == null)
            return;
        Answer();
        figure.Act(line);
    }
}
