/*
 * Takes a finished match from its last requests to the next scene. `Initialize` decides on the
 * high touch, reads the player's data, sends the result unless the server has settled it already,
 * reads the data again and builds both presenters hidden. `ShowPhases` then runs on its own:
 * cards, player, perhaps the high touch, and last the released stories and the way out. The
 * presenters get this object, so the results and both standings must be set before they are
 * placed. A failed request leads to the title instead.
 */
using Performances;
using QV.CutScene;
using QV.MatchResultHighTouch;
using QV.Temporary;
using MatchType = QV.Api.MatchType;

namespace QV.MatchResult;

/// <summary>Reports a finished match to the server, then shows what it brought: first to the cards, then to the player.</summary>
public sealed class MatchResultManager(MatchResultSceneView view, IFinishedMatch match) : QVSceneBase
{
    /// <summary>
    /// Shared beyond this scene: the match type and the resume data are read from it, and the tips
    /// type, star flag and story ids are written back.
    /// </summary>
    static MatchVariables Variables => TemporaryVariable.Match;
    static bool IsLeague => Variables.MatchType == MatchType.LEAGUE;

    public IFinishedMatch Match => match;
    public MatchResultState State { get; } = new();
    /// <summary>
    /// Filled for a league match by `SendResult`, or copied from `ResumeDo`. Pair matches fill
    /// `EventDoublesMatchResultDo` instead.
    /// </summary>
    public MatchResultVO? MatchResultDo { get; private set; }
    public EventDoublesMatchResultDO? EventDoublesMatchResultDo { get; private set; }
    public LeagueResumeCheckDO? ResumeDo { get; private set; }

    /// <summary>The server has settled this match already.</summary>
    public bool IsResumeMode => ResumeDo is { ProcessMode: ProcessMode.ResultSettled };
    public bool IsTutorial { get; private set; }

    /// <summary>The player's data on both sides of the match.</summary>
    public PlayerStanding Before { get; private set; } = null!;
    public PlayerStanding After { get; private set; } = null!;

    /// <summary>The starter whom the player cheered for, in this run of the game or before the match was broken off.</summary>
    public ICutSceneMember? CheerMember { get; private set; }
    public bool IsRushInHightouch { get; private set; }

    protected override async Task Initialize()
    {
        // On false nothing is sent or built here, because the match itself leads the player to the
        // title.
        if (!await match.WaitForRequests(this))
            return;
        IsTutorial = UserProxy.IsTutorial;
        ResumeDo = Variables.LeagueMatchResumeDo;
        State.Outcome = MatchResultState.OutcomeOf(match.Score);
        // Must come before `SendResult`, whose request names the high touch character.
        DecideHighTouch();
        // Read before the result is sent, while `After` is read from the same source afterwards.
        // For a settled match the current data come too late, so the data kept from before are
        // used. If none were kept, both sides are read from the current data.
        Before = PlayerStanding.Of(IsResumeMode && ResumeDo!.BeforeUserDataDo is { UserData: not null } kept ? kept : ProxyBase.Data!);
        if (IsResumeMode)
        {
            MatchResultDo = ResumeDo!.MatchResultDo;
            EventDoublesMatchResultDo = ResumeDo.EventDoublesMatchResult;
        }
        else if (await SendResult() is { IsOk: false } failed)
        {
            // Run on its own, since it waits for open dialogs and `Initialize` should not be held
            // up by them.
            Run(token => LeaveForTitle(failed.Refusal, token));
            return;
        }
        After = PlayerStanding.Of(ProxyBase.Data!);
        // Relies on `TipsMatchType` keeping the order of the outcomes, one higher: an outcome with
        // value 0 becomes tips type 1.
        Variables.tipsType = (QVConstants.TipsLoading.TipsMatchType)(State.Outcome + 1);
        // `|=` keeps a true that was set earlier; this line can raise the flag but never clear it.
        Variables.isAppearStarPlayer |=
            !IsLeague && (ResumeDo?.IsStarAppearance == true || EventDoublesMatchResultDo?.Result.is_star_appearance == true);

        var cards = view.Place(new MatchResultCardView(), screen => new MatchResultCardPresenter(screen, this));
        MatchResultPresenterBase player = IsLeague
            ? view.Place(new MatchResultView(), screen => new MatchResultPresenter(screen, this))
            : view.Place(new Match2on2ResultView(), screen => new Match2on2ResultPresenter(screen, this));
        await SoundPlayer.LoadSe(QVConstants.MatchResult.MATCH_RESULT_SE_CUE_SHEET);
        // Both phases are made ready up front, so the player phase can follow the cards without
        // loading in between.
        await Task.WhenAll(cards.Initialized(), player.Initialized());
        // Return the memory of the match now, while no animation runs. Otherwise it would grow with each match.
        FreeMemory.Return();
        Run(_ => ShowPhases(cards, player));
    }

    void DecideHighTouch()
    {
        // A card id of 0 means that no cheer was kept, and the choice of this run counts. A kept
        // card that is not among the starters gives a null `CheerMember`, and so no high touch.
        var kept = ResumeDo is { CheerCardId: not 0 } ? ResumeDo.CheerInfo : null;
        CheerMember = kept == null ? match.CheerCharacter : match.StartingMembers.FirstOrDefault(member => member.CardId == kept.card_id);
        // The null check here is what allows `CheerMember!` in `SendResult`. A kept
        // `is_cheering_max` outranks the value of the current match.
        IsRushInHightouch =
            IsLeague
            && State.Outcome == MatchResultTypeState.Win
            && CheerMember != null
            && match.IsLotteryDoHighTouch
            && (kept?.is_cheering_max ?? match.IsRushInHighTouch);
    }

    async Task<Answer<object>> SendResult()
    {
        const CallOptions options = CallOptions.NoLoading | CallOptions.OwnErrors;
        var (user, rival) = match.Score;
        // Set before the request goes out, so the hold already stands when the answer arrives. The
        // touch lifts it, or at the latest `OnDestroyed`.
        if (!IsTutorial)
            UiHooks.Current.IsMissionNoticeHeld = IsRushInHightouch;
        var request = new MatchResultRequestVO
        {
            user_score = user,
            target_score = rival,
            high_touch_character_ids = IsRushInHightouch ? [CheerMember!.CharacterId] : [],
            skip_flags = (int)match.SkipFlags,
        };
        // `As<object>` brings the two kinds of answer to one type, so `Initialize` needs a single
        // check, and stores the result on the way. The tutorial call takes no score.
        var answer = IsLeague
            ? (
                await (
                    IsTutorial
                        ? MatchResultProxy.Instance.MatchResultTutorial(Lifetime, options)
                        : MatchResultProxy.Instance.MatchResult(request, Lifetime, options)
                )
            ).As<object>(result => MatchResultDo = result)
            : (await EventDoublesMatchResultProxy.Instance.EventDoublesMatchResult(user, rival, Lifetime, options)).As<object>(result =>
                EventDoublesMatchResultDo = result
            );
        if (answer.IsOk && IsTutorial)
            QVSystemScene.GetInstance()!.RunTutorial((int)TutorialStep.MatchEnded);
        return answer;
    }

    /// <summary>The server keeps the match, settled or not, and home resumes it. So nothing is sent again from here.</summary>
    static async Task LeaveForTitle(Refusal? refusal, CancellationToken token)
    {
        await PracticeSceneFadeManager.Instance.FadeIn();
        // Waits until no dialog is open and no other departure is under way. If a scene change has
        // begun by then, the title dialog is left out.
        await Wait.While(static () => DialogManager.Instance.IsShow || ProxyBase.IsLeaving, token);
        if (!SceneTransitioner.Instance.IsLoading)
            await ProxyBase.GoTitleDialog(Text("SERVER_ERROR_TITLE"), refusal?.Message ?? Text("MATCH_RESULT_NOT_SENT"));
    }

    async Task ShowPhases(MatchResultCardPresenter cards, MatchResultPresenterBase player)
    {
        view.ShowOutcome(State.Outcome, match.Score, match.HasReplay);
        PlayMusic();
        OnChangeState(ResultTypeState.Card, cards);
        await cards.StartUiAnimation();
        // The card view goes dark before the player view is switched on, so the two phases are not
        // shown over each other.
        cards.Object.IsActive = false;
        UiHooks.Current.NotifyIfHasMessage();
        OnChangeState(ResultTypeState.Player, player);
        await player.StartUiAnimation();
        // The tutorial comes here even when no high touch was drawn. Without a `CheerMember`,
        // `Prepare` returns false and the scene simply ends.
        if (IsRushInHightouch || UserProxy.IsTutorial)
            await OnTransitionHighTouch(player);
        await OnResultEnd();
    }

    void PlayMusic()
    {
        string sheet = State.Outcome switch
        {
            MatchResultTypeState.Win => "Bgm_Victory",
            MatchResultTypeState.Lose => "Bgm_Defeat",
            _ => "Bgm_Adv_Usual",
        };
        SoundPlayer.LoadBgm(sheet);
        SoundPlayer.PlayBgm(sheet, sheet);
    }

    void OnChangeState(ResultTypeState resultState, Component presenter)
    {
        State.Phase = resultState;
        presenter.Object.IsActive = true;
        // Not awaited, so the phase's own animation starts during the fade.
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
    }

    async Task OnTransitionHighTouch(MatchResultPresenterBase player)
    {
        var highTouch = view.Place(new HighTouchView(), screen => new HighTouchController(screen, match, SoundPlayer));
        // Asked before the player view runs its end animation: on false that view stays as it is
        // and the flow goes on to `OnResultEnd`.
        if (!await highTouch.Prepare(CheerMember))
            return;
        await player.RunResultPlayerEndAnimation();
        highTouch.Object.IsActive = true;
        await highTouch.HighTouchSequence(onCovered: view.HideOutcome);
    }

    Task OnResultEnd()
    {
        var tables = DatabaseManager.Instance;
        // The three lists hold what was released between the two standings, so they depend on
        // `Before` being older than the result.
        Variables.CardStoryIds = After.ReleasedSince(Before, StoryType.Card, tables);
        Variables.SchoolStoryIds = After.ReleasedSince(Before, StoryType.School, tables);
        Variables.EventStoryIds = After.ReleasedSince(Before, StoryType.Event, tables);
        Variables.IsMatchReturn = true;
        LocalPrefs.Instance.Remove(QVConstants.MatchBattleSelect.MATCH_BATTLE_SELECT_REFRESH_KEY);
        LocalPrefs.Instance.Remove(QVConstants.MatchAssistSelect.ASSIST_SELECT_REFRESH_KEY);
        return Leave();
    }

    async Task Leave()
    {
        await PracticeSceneFadeManager.Instance.FadeOut();
        // Stopped only after the fade-out, so the background does not vanish in sight. After a
        // high touch this is the second call.
        match.StopReplay();
        await Go(SceneConstants.TIPS_LOADING);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Covers the ways out that never reach the touch, such as a failed request or a `Prepare`
        // that returned false, so the hold does not outlive the scene.
        UiHooks.Current.IsMissionNoticeHeld = false;
    }
}
