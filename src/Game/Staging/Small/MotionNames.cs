/*
 * Holds the two vocabularies from which Character builds the name of a motion: a menu and the
 * motion within it. The members serve as text, through nameof or string interpolation, so their
 * spelling is data and a rename asks the skeleton for another motion. Nothing here tells which
 * pairs exist; Character, for one, asks for Idle and EyeBlink under Common and for FailSit under
 * Pose. Poses that end in a personality number, such as "Appeal02", are built as strings and have
 * no member here.
 */
namespace Performances;

/// <summary>The first half of a small figure's motion: what it belongs to.</summary>
public enum MenuName
{
    /// <summary>
    /// No member has a value of its own, so the order sets the numbers: Common is 0 and the
    /// default, Pose 1, Def001 2 and Men008 41. A member put in between shifts all that follow; one
    /// added at the end shifts none.
    /// </summary>
    Common, Pose, Def001, Def002, Def003, Def004, Def005, Def006, Def007, Def008, Off001, Off002, Off003, Off004, Off005, Off006, Off007,
    Off008, Phy001, Phy002, Phy003, Phy004, Phy005, Phy006, Phy007, Phy008, Tec001, Tec002, Tec003, Tec004, Tec005, Tec006, Tec007, Tec008,
    Men001, Men002, Men003, Men004, Men005, Men006, Men007, Men008,
}

/// <summary>The second half. Figures know motions by these very words.</summary>
public enum AnimationName
{
    AnalysisMultiFail01, AnalysisMultiFail02, AnalysisMultiFail03, AnalysisMultiSuccess01, AnalysisMultiSuccess02, AnalysisMultiSuccess03,
    AnalysisSoloFail, AnalysisSoloSuccess, AnalysisFail, AnalysisSuccess, BalanceFail, BalancePre, BalanceSuccess, BalanceSuccessEnd,
    BalltouchIdle, BalltouchSuccess, BalltouchSuccessEnd, BalltouchFail, BalltouchPass, CatchSuccess, CatchSuccessEnd, CatchPre, CatchFail,
    ClearkickSuccess, ClearkickFail, DashLoop, DashSuccessEnd, DashFailEnd, DashPre, DashStampPre, DashStampLoop, Dribble, DribbleEnd,
    /// <summary>
    /// Character takes EyeBlink, FailSit and Idle from here by name, so the compiler finds those
    /// uses after a rename, but not the motion in the skeleton's file that must match.
    /// </summary>
    DribblePass, EyeBlink, FailSit, Idle, IdleKeeper, IdleTrap, PassLeft, PassRight, PosingSuccess, PosingFail, Run, RunOutdoor,
    ReadingFail, ReadingSuccess, Thightrap, ThightrapFail, ThightrapPass, ThightrapPre, ThightrapSuccess, ThightrapIdle, Trap,
    CutheadingIdle, CutheadingSuccess, CutheadingSuccessPre, CutheadingFail, CutheadingFailPre, HeadingIdle, HeadingSuccess, HeadingPre,
    LadderstepFailEnd, LadderstepPre, LadderstepSuccess, LadderstepSuccessEnd, LiftingIdle, LiftingSuccess, LiftingSuccessEnd, LiftingPass,
    LiftingFail, LinecarPre, LinecarLoop, LinecarEnd, PunchingSuccess, PunchingPre, PunchingFail, ShootRightSuccess, SlidingDribbleFail,
    SlidingSuccess, SlidingPre, SlidingFail, Throwball, ZigzagdribbleFail, BodyfeintSuccess, BodyfeintFail, Dance01Fail, Dance01Success,
    Dance02Fail, Dance02Success, DumbbellPre, DumbbellLoop, DumbbellSuccess, DumbbellFail, DumbbellFailEnd, DumbbellFailEndItem,
    DumbbellSuccessEnd, JumpRopeFailEnd, JumpRopePre, JumpRopeLoop, JumpRopeSuccessEnd, JumpsquatFail, JumpsquatPre, JumpsquatSuccess,
    JumpsquatSuccessEnd, FlagEnd, FlagFail, FlagPre, FlagSuccess, JugglingPre, JugglingLoop, JugglingSuccess, JugglingFail, JugglingEnd,
    BallpolishFail, BallpolishSuccess, BackstepFail, BackstepPre, BackstepSuccess, SideStepUp, SideStepUpStay, SideStepDown,
    SideStepDownStay, BackstepSuccessEnd, RoadFail, RoadFailEnd, SideStepFailEnd, SideStepLoop, SideStepPre, SideStepSuccessEnd,
    HeadingliftingCatch, HeadingliftingFail, HeadingliftingPass, HeadingliftingFlipPass, HeadingliftingPre, HeadingliftingSuccess,
    HeadingliftingSuccessEnd, HeadingliftingIdle, PenaltyKick, PenaltyKickPre, PenaltyKickSet, PenaltyKickSetPre, ThrowingFlip, Throwing,
    /// <summary>
    /// LegblockSuccsess is looked up in just this spelling, so it can change only together with the
    /// motion's own name.
    /// </summary>
    LegblockPre, LegblockSuccsess, LegblockFail, LegblockEnd, Walk, AfternoonteaSuccessEnd, AfternoonteaFailEnd, AfternoonteaFail,
    AfternoonteaPre, AfternoonteaSuccess, MakedrinkFail, MakedrinkSuccess, WhackamolePre, WhackamoleSuccessEnd, WhackamoleFailEnd,
    WhackamoleCheering, KaraokePre, Karaoke, KaraokeEnd, KaraokeaudiencePre, KaraokeaudienceSuccessLoop, KaraokeaudienceSuccessEnd,
    KaraokeaudienceFailLoop, KaraokeaudienceFailEnd, Calligraphy01SuccessPre, Calligraphy01FailPre, Calligraphy02SuccessPre,
    Calligraphy02FailPre, CalligraphyFail, CalligraphySuccess, Kicktarget,
}
