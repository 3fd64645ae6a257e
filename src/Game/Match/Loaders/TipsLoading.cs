using QV.Match;
using QV.Match.Lobby;
using QV.Shell;
using QV.Temporary;
using static QV.QVConstants.TipsLoading;

namespace QV.Loading;

/// <summary>
/// The loading screen before and after every match. Before one, it simulates the match, reports it to the server and loads all
/// that will be shown.
/// </summary>
public class TipsLoading(LoadingView view) : LoadingBase(view.Gauge)
{
    const string AfterLoss = "1";
    const string AfterWin = "3";

    /// <summary>The gauge's steps besides those of the models: templates, the server, the stadium and the cuts.</summary>
    const int OtherSteps = 4;

    /// <summary>
    /// Seconds before the tips are uncovered. A match that is ready sooner starts without them: nobody could read one in that
    /// time.
    /// </summary>
    const double ClosedSeconds = 1;

    /// <summary>No captain's answer takes longer.</summary>
    const double AnswerSeconds = 2;
    MatchResourceAccesor? unopened;
    bool isPrepared;

    /// <summary>Null takes the seed from the clock.</summary>
    protected int? Seed { get; set; }

    static MatchVariables Memory => TemporaryVariable.Match;
    static bool HasEventEnded => Memory.MatchType == Api.MatchType.EVENT_DOUBLES && DoublesEvent.Phase != EventPhase.Open;

    protected override async Task Initialize()
    {
        Object.Add(new TipsTurner(view, SceneAssetManager!, TipsFor(Memory.tipsType)));
        if (Memory.tipsType == TipsMatchType.Before)
        {
            ShowTipsLater().Forget();
            await LeagueMatchStart();
            return;
        }
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        await ToMatchTop();
    }

    async Task ShowTipsLater()
    {
        await Wait.RealSeconds(ClosedSeconds, Lifetime);
        if (!isPrepared)
            await PracticeSceneFadeManager.Instance.FadeIn();
    }

    /// <summary>The tips for this occasion in the order of their table, from a random one on.</summary>
    static TipsMaster[] TipsFor(TipsMatchType type)
    {
        string? condition = type switch
        {
            TipsMatchType.Win => AfterWin,
            TipsMatchType.Lose => AfterLoss,
            _ => null,
        };
        TipsMaster[] tips =
        [
            .. DatabaseManager
                .Instance.TipsMasterTable.Rows.Where(tip => condition == null || $"{tip.Condition}" == condition)
                .OrderBy(tip => type == TipsMatchType.Before ? tip.Id : tip.Order),
        ];
        int first = App.Current.Random.Next(tips.Length);
        return [.. tips[first..], .. tips[..first]];
    }

    async Task LeagueMatchStart()
    {
        var match = await Simulate();
        int all = match.GetTotalObject() + OtherSteps;
        int done = 0;
        await Trouble.UntilDone(Download, Lifetime);
        view.Gauge.Message = "選手たちが会場へ向かっています…";
        await match.PrepareMatchInGameEffect();
        Step();
        if (!await BattleStart(match))
            return;
        Step();
        // The people come first: with them the stage learns whose stadium it needs.
        var people = match.PrepareMatchObject(Step);
        await Task.WhenAll(people, Memory.IsMatchSkip ? Task.CompletedTask : LoadStadium(match));
        Step();
        await match.PrepareLoadCutScene();
        SetProgress(all, 0, all, 0);
        view.Gauge.Message = "まもなくキックオフ！";
        await Wait.While(static () => DialogManager.Instance.IsShow, Lifetime);
        isPrepared = true;
        // The captain may still answer the start. He speaks again as soon as the match opens.
        var answer = Wait.While(
            static () => App.Current.Audio.Playing.Any(static sound => sound.CueSheet.StartsWith("Voice_", StringComparison.Ordinal)),
            Lifetime
        );
        await Wait.Within(AnswerSeconds, answer, Lifetime);
        // Collect garbage now rather than in the middle of a cut.
        FreeMemory.Return();
        unopened = null;
        await Go(SceneConstants.MATCH);

        void Step() => SetProgress(all, 0, ++done, 0);
    }

    /// <summary>From here on the result of the match is fixed.</summary>
    async Task<MatchResourceAccesor> Simulate()
    {
        MatchResourceAccesor.Instance?.Release();
        await App.Current.Scenes.Load(SceneConstants.MATCH_RESOURCE).WaitAsync(Lifetime);
        var match = unopened = MatchResourceAccesor.Instance!;
        match.PrepareMatchInstance(UserProxy.IsTutorial, Seed);
        return match;
    }

    async Task Download()
    {
        if (Memory.IsMatchSkip)
            return;
        var teams = MatchTeamManager.Instance;
        bool isTutorial = UserProxy.IsTutorial;
        var items = Assets.GetDownloadAssets([
            .. MatchDownloads.GetDownloadLeagueMatchAssets(isTutorial),
            .. MatchDownloads.CreateCharacterModels([.. teams.GetUserMemberList(), .. teams.GetRivalMemberList()]),
            .. MatchDownloads.GetDownloadLeagueMatchMusicAssets(
                [.. teams.GetUserMemberList().Select(static member => member.CharacterId)],
                isTutorial
            ),
        ]);
        long size = items.Sum(static item => item.Size);
        if (size > 0 && !AssetBundle.AssetHooks.Instance.IsWorldHere)
            await ShowAssetsDownloadConfirmDialog(size);
        await DownloadAssets(items);
    }

    async Task ShowAssetsDownloadConfirmDialog(long size)
    {
        await PracticeSceneFadeManager.Instance.FadeIn();
        await Dialogs.Ask(
            Text("MATCH_RESOURCE_DOWNLOAD_DIALOG_TITLE"),
            Text("MATCH_RESOURCE_DOWNLOAD_DIALOG_MSG", (int)QVConstants.App.Common.GetDownloadSizeMB(size)),
            [Text("DIALOG_OK")],
            Lifetime,
            Kind.Go
        );
    }

    /// <summary>Sends the seeds and the simulated score. False when that failed; the player is then on his way out.</summary>
    async Task<bool> BattleStart(MatchResourceAccesor match)
    {
        const CallOptions options = CallOptions.NoLoading | CallOptions.OwnErrors;
        if (Memory.LeagueMatchResumeDo != null)
            return true;
        var last = match.LotteryManager.LastLotteryResultData!;
        var report = (
            match.LotterySeed,
            last.UserGoalCount,
            last.RivalGoalCount,
            (int)(Memory.IsMatchSkip ? SkipFlags.Match : SkipFlags.None)
        );
        if (match.Context.IsDoubles && ArgsAs<DoublesMatchArgs>().Request is { } pair)
        {
            (pair.lottery_seed, pair.user_score, pair.target_score, pair.skip_flags) = report;
            return await DoublesStart(pair, options);
        }
        if (ArgsAs<LeagueMatchArgs>().Request is not { } league)
            return true;
        (league.lottery_seed, league.user_score, league.target_score, league.skip_flags) = report;
        league.second_half_lottery_seed = match.SecondHalfLotterySeed;
        var answer = await MatchBattleSelectProxy.Instance.MatchBattleStart(league, Lifetime, options);
        if (answer.IsOk)
            match.SetOpponentTeamData(answer.Value);
        return IsAccepted(answer);
    }

    /// <summary>The event or the star opponent's time can end during the loading. Neither is an error.</summary>
    async Task<bool> DoublesStart(EventDoublesBattleStartRequestVO request, CallOptions options)
    {
        // Both clocks count whole seconds, so the server can see the star's end a little earlier.
        const int clockTolerance = 3;
        var start = await EventDoublesBattleSelectProxy.Instance.EventDoublesBattleStart(request, Lifetime, options);
        if (!start.IsOk && HasEventEnded)
            await DoublesEvent.TellEnd(Lifetime);
        else if (start.Refusal != null && DoublesEvent.HasStarLeft(within: clockTolerance))
        {
            await DoublesEvent.TellStarLeft(Lifetime);
            await Go(SceneConstants.EVENT_DOUBLES_TOP);
        }
        else
            return IsAccepted(start);
        return false;
    }

    static bool IsAccepted<T>(Answer<T> answer)
        where T : class
    {
        if (!answer.IsOk)
            MatchRequestManager.TellServerError(answer.Refusal).Forget();
        return answer.IsOk;
    }

    static async Task LoadStadium(MatchResourceAccesor match)
    {
        await match.LoadStadiumScene(match.CutSceneGeneratorManager.LeagueType);
        foreach (var movie in match.CutSceneGeneratorManager.StadiumObject?.Get<StadiumController>()?.StadiumMovieList ?? [])
            await movie.LoadStadiumMovie();
    }

    async Task ToMatchTop()
    {
        const int steps = 100;
        Memory.tipsType = TipsMatchType.Before;
        view.Gauge.Message = "会場をかたづけています…";
        double start = Time.RealNow;
        while ((Time.RealNow - start) / TO_MATCH_TOP_PROGRESS_TIME is < 1 and var part)
        {
            SetProgress(steps, 0, (int)(steps * part * (2 - part)), 0);
            await Wait.Frame(Lifetime);
        }
        SetProgress(steps, 0, steps, 0);
        bool wasResumed = Memory.LeagueMatchResumeDo != null;
        Memory.LeagueMatchResumeDo = null;
        await (HasEventEnded ? DoublesEvent.TellEnd(Lifetime) : Go(wasResumed ? SceneConstants.HOME : SceneConstants.MATCH_TOP));
    }

    /// <summary>Releases a match that was prepared but not opened.</summary>
    public override void BeforeTransition() => unopened.Alive()?.Release();
}
