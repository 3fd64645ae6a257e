namespace QV.Proxy;

public enum RewardType
{
    Item = 1,
    Card,
    Costume3d,
    CostumeSd,
    CostumeAnim2d,
    CharacterVoice,
    PracticeMenu,
    UserTitle,
}

/// <summary>The relation of another player to this one.</summary>
public enum Relation
{
    None,
    Follows,
    Followed,
    Both,
}

public enum StoryType
{
    School = 1,
    Card,
    Cross,
    Event,

    /// <summary>All other stories, including the prologue.</summary>
    Other,
}

/// <summary>The progress of a new player. From <see cref="Finished"/> on, the tutorial is over.</summary>
public enum TutorialStep
{
    Prologue = 0,
    PresentBox = 1000,
    PresentsReceived = 1100,
    HomeToMatch = 2000,
    MatchEnded = 3000,
    MatchToScout = 4000,
    Scouting = 5000,
    ScoutEnded = 6000,
    Finished = 9999,
    End = 10000,
}

[Flags]
public enum SkipFlags
{
    None = 0,
    FirstHalf = 1,
    Cheer = 2,
    SecondHalf = 4,
    Match = 8,
}

/// <summary>The point at which an interrupted match is resumed.</summary>
public enum ProcessMode
{
    Nothing,
    Started,
    SecondHalfDrawn,
    ResultSettled,
    FirstHalfPlayed,
}

public enum PracticeStatus
{
    NotSet,
    NotReach,
    Reaching,
    Reached,
}

public enum MedalHistoryType
{
    Receive = 1,
    Consume,
}

/// <summary>The origin of a reward.</summary>
public enum RouteId
{
    LoginBonus = 10201,
    LeagueSeason = 10401,
    LeagueResult = 10402,
    PracticeResult = 10501,
    StoryEnd = 10601,
    StoryPoint = 10602,
    StoryRelease = 10603,
    CardBoardPanelOpen = 10701,
    GashaExec = 10801,
    ApRecover = 10901,
    MpRecover = 10902,
    CharacterBoardPanelOpen = 11001,
    CharacterBoardReset = 11002,
    ManagementDebug = 11101,
    ShopMedal = 11201,
    ShopPack = 11202,
    ShopSub = 11203,
    ShopItem = 11204,
    ExchangeItem = 11301,
    MissionReceive = 11401,
    ManagerRankUp = 11501,
    Tutorial = 11601,
    Compensation = 11701,
    EventRankingReward = 11801,
    EventDoublesBattleResult = 11901,
    EventDoublesPointReward = 11902,

    /// <summary>Presents on this route are not shown as exchanged when they are received.</summary>
    Silent = 11903,
    EventVoteReward = 12001,
}
