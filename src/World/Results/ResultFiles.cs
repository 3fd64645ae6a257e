/*
 * Lists the bonus labels as painted pictures and the result pages as templates. The entries are
 * built at once, while a label is drawn by the Paint method passed along with its data.
 */
using Tarnwick;

namespace QV.World;

/// <summary>The files of the match result: the labels of bonus rewards, and the entries of its three pages.</summary>
static class ResultFiles
{
    /// <summary>
    /// The type goes into the file name with two digits, as in bonus_02; text and colour go into
    /// the drawing.
    /// </summary>
    static readonly (int Type, string Text, SKColor Color)[] bonuses =
    [
        (2, "勝利ボーナス", SKColor.Parse("#E5384F")),
        (3, "応援ボーナス", SKColor.Parse("#0E9F6E")),
        (4, "イベント", Look.Event.Main),
    ];
    static readonly string[] pages = ["MatchResultController", "MatchResult2on2Controller", "MatchResultCardController"];

    public static IEnumerable<WorldFile> List(WorldContext world) =>
        [
            .. bonuses.Select(static bonus => WorldFile.Picture($"Image/Match/battle_label_bonus_{bonus.Type:D2}.png", bonus, Paint)),
            .. pages.Select(static page => WorldFile.Template($"Templates/Match/{page}/{page}.template", page)),
        ];

    static PictureContent Paint((int Type, string Text, SKColor Color) bonus) =>
        Canvas.Paint(
            132,
            44,
            1,
            (pen, r) =>
            {
                // This box is centred on 66, 22, the middle of the canvas, where the text is
                // centred too.
                pen.Tag(Shape.Box(3, 6, 126, 32), bonus.Color);
                pen.Fit(bonus.Text, r.MidX, r.MidY, 108, Letters.Shout(18, Canvas.Paper), 0.5f);
            },
            scale: 2
        );
}
