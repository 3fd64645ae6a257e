using Performances;
using QV.Sound;

namespace QV.DorAzuv;

/// <summary>The sounds of judged notes.</summary>
public sealed class DorAzuvSeManager : Component
{
    const string SuccessSe = "Se_Play_Good";
    const string FailSe = "Se_Play_Bad";
    public static readonly IReadOnlyList<float> TapVariants = [0, 0.011f, 0.021f, 0.3f, 0.4f, 0.5f];
    readonly SoundSource seTapPlayer = new() { CueSheet = TapZoneIcon.CUE_SHEET_NAME, Overlaps = true };

    public void PlayEmptyTap() => Play(TapZoneIcon.CUE_NAME_TAP);

    public void SeTapDownNotesIsJudged(Judge result) => Play(result, SuccessSe);

    public void SeFlickNotesIsJudged(Judge result) => Play(result, TapZoneIcon.CUE_NAME_FLICK);

    public void SeTappingNotesTapStart(Judge result)
    {
        if (result != Judge.None)
            Play(TapZoneIcon.CUE_NAME_LONGTAP);
    }

    public void SeTappingNotesIsJudged(Judge result)
    {
        if (result != Judge.None)
            Play(TapZoneIcon.CUE_NAME_LONGTAP_END);
        Play(result, SuccessSe);
    }

    /// <summary>Lets a tool set the variable by which the last cue picks its track.</summary>
    public void SelectTapSe(int dropDownMenuIndex)
    {
        if ((uint)dropDownMenuIndex < TapVariants.Count)
            seTapPlayer.SetCurrentCueGameVariableValue(TapVariants[dropDownMenuIndex]);
    }

    void Play(Judge result, string success)
    {
        if (result != Judge.None)
            Play(result == Judge.Bad ? FailSe : success);
    }

    /// <summary>A tap sound that has to wait for its sheet would come too late.</summary>
    void Play(string cueName)
    {
        if (App.Current.Audio.Sheet(seTapPlayer.CueSheet) != null)
            seTapPlayer.Play(cueName);
    }

    protected override void OnDestroyed() => seTapPlayer.Stop();
}
