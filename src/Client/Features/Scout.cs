/*
 * Lists the scout screens from the top through the draw effect to the result, plus two developers'
 * scenes. The effect and the result both take a finished draw as their argument, so SampleDraw
 * makes one up from the master tables. Connect registers a factory that opens a new GachaPerformer
 * at each call.
 */
using Performances;
using QV;
using QV.MasterData;
using QV.Scout;
using QV.Tools;
using Tarnwick;

namespace Client;

static partial class Scenes
{
    static Feature Scout =>
        new(
            Row<ScoutTopView>(SceneConstants.SCOUT_TOP, static view => new ScoutTopPresenter(view)),
            new(SceneConstants.SCOUT_EFFECT, static _ => SceneObject.Flat("ScoutEffect", new Canvas(), new ScoutEffectPresenter()))
            {
                // Passed as a method and not called here, so the master tables are read only when
                // the sample is wanted.
                SampleArgs = SampleDraw,
                WayOut = "tap Skip",
            },
            Row<ScoutResultView>(SceneConstants.SCOUT_RESULT, static view => new ScoutResultPresenter(view)) with
            {
                SampleArgs = SampleDraw,
            },
            Row<ScoutPartsView>(nameof(ScoutParts), static view => new ScoutParts(view)).ForDevelopers("スカウト画面にない部品"),
            Row<GachaPerformer>(nameof(ScoutRehearsal), static view => new ScoutRehearsal(view))
                .ForDevelopers("1枚の演出をくり返す（カード・予告・光）")
        )
        {
            Connect = static app =>
                app.Single<TemplateFactories>().Register(nameof(GachaPerformer), static _ => new GachaPerformer().Open()),
        };

    /// <summary>Ten cards of all rarities: new ones, limit breaks, and one that was converted into an item.</summary>
    static ScoutDrawArgs SampleDraw()
    {
        // The only id below with a convert_item_num of 1; the others get 0, although all ten
        // results name the same item.
        const int Spare = 20001003;
        // SampleCard comes twice, so one draw also shows a card that repeats within it.
        int[] cards = [20004002, SampleCard, 20003007, 20002012, SampleCard, Spare, 20002019, 20001024, 20004016, 20003013];
        var tables = DatabaseManager.Instance;
        // Gasha 301 and condition 30102 must be in the loaded master tables, as the ! silences the
        // null warning but checks nothing.
        var draw = new ScoutExecApiData(
            new(new() { gasha_id = 301, condition = [] }, tables.GashaMasterTable.FindById(301)!),
            tables.GashaConditionMasterTable.FindById(30102)!,
            new()
            {
                is_again = 1,
                result =
                [
                    .. cards.Select(static card => new QV.Proxy.ScoutExecResultResponseVO
                    {
                        reward_type = 2,
                        reward_id = card,
                        convert_item_id = 14000001,
                        convert_item_num = card == Spare ? 1 : 0,
                    }),
                ],
            },
            new Dictionary<int, int> { [SampleCard] = 3, [Spare] = 5 }
        );
        return new(draw);
    }
}
