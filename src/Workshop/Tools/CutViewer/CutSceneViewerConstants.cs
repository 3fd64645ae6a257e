namespace QV.Viewer.CutScene;

/// <summary>The kinds of cuts, in the order of the viewer's list.</summary>
public enum ViewerCutType
{
    Common,
    Special,
    Highlight,
    IntroChara,
    IntroMulti,
    GoalChara,
    GoalMulti,
    Result,
    Hightouch,
}

/// <summary>The names in the viewer's lists, and their cuts.</summary>
public static class CutSceneViewerConstants
{
    /// <summary>The number of a player's own celebration is this plus his id.</summary>
    public const int EMOTE_INDIVIDUAL_START = 5000;

    /// <summary>The names in the order of <see cref="ViewerCutType"/>.</summary>
    public static readonly IReadOnlyList<string> CUT_TYPE =
    [
        "汎用モーション",
        "必殺技",
        "ハイライト",
        "入場(キャラ)",
        "入場(複数人)",
        "得点(キャラ毎)",
        "得点(複数人)",
        "リザルト",
        "ハイタッチ",
    ];

    public static readonly IReadOnlyList<(string Name, int Motion)> EMOTE_MULTIPLE =
    [
        ("得点(チーム)", 5101),
        ("連携デフォルト", 5201),
        ("連携1", 5202),
        ("連携2", 5203),
        ("連携3A", 5204),
        ("連携3B", 5207),
    ];

    public static readonly IReadOnlyList<(string Name, int Motion)> END_MULTIPLE =
    [
        ("勝利", 7001),
        ("勝利(連携度1)", 7101),
        ("勝利(連携度2)", 7104),
        ("勝利(連携度3)", 7107),
        ("敗北1", 7201),
        ("敗北2", 7202),
        ("敗北　連携度１", 7203),
        ("気持ち切り替え", 5301),
        ("2on2_敗北_連携度2(敗北)", 7204),
        ("2on2_失点_連携度1(失点)", 5302),
        ("2on2_試合前_コートイン1", 103),
        ("2on2_試合前_コートイン2", 104),
        ("2on2_勝敗_勝利_連携度4", 7108),
        ("2on2_勝敗_勝利_連携度5(ハイタッチ両手)", 7109),
    ];

    public static readonly IReadOnlyList<(string Name, int Motion)> HIGHTOUCH =
    [
        ("「こちらに気づく～駆け寄り」", 9006),
        ("「駆け寄り～手上げ」", 9007),
        ("「手下げ」", 9009),
    ];

    public static IReadOnlyList<(string Name, int Motion)> INTRO_MULTIPLE =>
        [
            ("準備運動1", 101),
            ("準備運動2", 102),
            ("円陣1", 202),
            ("円陣2", 203),
            ("5人でコートに向かう", 201),
            .. Enumerable
                .Range(1, 5)
                .Select(static school =>
                    ($"入場({DatabaseManager.Instance.SchoolMasterTable.FindById(school)?.Name ?? $"{school}"})", 300 + school)
                ),
        ];

    /// <summary>Null for a type whose cuts come from the tables.</summary>
    public static IReadOnlyList<(string Name, int Motion)>? ListOf(ViewerCutType type) =>
        type switch
        {
            ViewerCutType.IntroMulti => INTRO_MULTIPLE,
            ViewerCutType.GoalMulti => EMOTE_MULTIPLE,
            ViewerCutType.Result => END_MULTIPLE,
            ViewerCutType.Hightouch => HIGHTOUCH,
            _ => null,
        };
}
