using QV.DorAzuv;
using QV.Match.Lottery;
using QV.Match.Sound;
using static QV.Match.MatchConst;

namespace QV.Match;

// What the states, the rhythm game and the result ask of the match's parts. Nothing is decided here.
public sealed partial class MatchManager : IDorAzuvMatch
{
    public CheerModeState CheerMode => Cheer.CheerMode;
    public CheerBuffState CheerBuff => Cheer.CheerBuff;
    public BasePlayerData? CheerCharacter => Cheer.CheerCharacter;
    public float BeginCheerRate
    {
        get => Cheer.BeginCheerRate;
        set => Cheer.BeginCheerRate = value;
    }
    public float CheerResultRate => Cheer.CheerResultRate;
    public bool IsRushInHighTouch => Cheer.IsRushInHighTouch;
    public MusicMaster? SongMusicMaster => Cheer.SongMusicMaster;
    public List<int> SongCharacters => Cheer.SongCharacters;
    public bool IsCharacterSong => Cheer.IsCharacterSong;
    public MatchDorAzuvSoundLoader DorAzuvSoundLoader => Cheer.DorAzuvSoundLoader;
    public bool IsDorAzuvSoundLoaded => Cheer.IsDorAzuvSoundLoaded;

    public LotteryResultData GetBeforeCheerLastLotteryResultData() => Cheer.GetBeforeCheerLastLotteryResultData();

    public void ShowCheerSelect() => Cheer.ShowCheerSelect();

    public float GetCheerUpValue() => Cheer.GetCheerUpValue();

    public float GetCheerInitGaugeUpValue() => BeginCheerRate;

    public void PlayCheerBuffEffect(int level) => MatchUi.PlayCheerBuffEffect(level);

    public void EndCheer(float cheerRate) => Cheer.EndCheer(cheerRate);

    public void CreateCheerApiRequestCommon(int score, int combo, bool isAuto, bool isGaugeMax, int[] notesInfo) =>
        Cheer.CreateCheerApiRequestCommon(score, combo, isAuto, isGaugeMax, notesInfo);

    public void ReLotteryCutData() => Cheer.ReLotteryCutData();

    public void UpdateTutorialLotteryData() => Cheer.UpdateTutorialLotteryData();

    public void RequestPrevCheerApi() => Cheer.RequestPrevCheerApi();

    public void RequestCheerApi() => Cheer.RequestCheerApi();

    public void OnMenuOpen() => Menu.OnMenuOpen();

    public List<LotteryResultData> GetPlayedGoalResultData(Progress progress) => Menu.GetPlayedGoalResultData(progress);

    public void SkipMatch() => Menu.SkipMatch();

    public void TransitionSituation(MatchSituation situation) => Cues.TransitionSituation(situation);

    public void ShootComplete() => Cues.ShootComplete();
}
