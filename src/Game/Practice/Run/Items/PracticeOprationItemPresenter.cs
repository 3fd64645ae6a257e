/*
 * Connects the item cells to the rules of use and to what the player sees and hears. OnInit builds
 * a fresh model for a menu and fills the tray, and OnLoadScene hands over the drill and the joined
 * characters; both must run before a cell reports anything. Holding an item previews its effect on
 * the joined characters, and cancelling takes the preview back. A drop ends the preview first,
 * then finds the character under the pointer, lets the model accept or refuse, and only then shows
 * the result.
 */
using Performances;
using Performances.Drills;
using QV.Sound;
using R3;

namespace QV.Practice;

/// <summary>Lets the player drag support items onto the joined characters.</summary>
public sealed class PracticeOprationItemPresenter(PracticeOprationItemView view, PracticeMotivationUp motivation, ISoundPlayer sound)
    : Component
{
    static readonly Vector3 UseItemDescriptionPosOffset = new(-1.6f, 3.5f, 0);

    readonly Subject<bool> onSelectItemState = new();
    PracticeOprationItemModel model = null!;
    PracticeBase drill = null!;
    IReadOnlyList<int> joinIds = [];

    /// <summary>True while an item is held.</summary>
    public Observable<bool> OnSelectItemState => onSelectItemState;

    /// <summary>
    /// OnInit replaces the model, so a history fetched earlier belongs to the previous menu.
    /// </summary>
    public PracticeOprationUseItemHistory History => model.History;

    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>
    /// The cells are wired once for all menus; the handlers read the model and the drill from the
    /// fields when they run.
    /// </summary>
    protected override void OnCreated()
    {
        foreach (var cell in view.Cells)
        {
            On(cell.OnSelectItemAction, Select);
            On(cell.OnCancelItemAction, Cancel);
            On(cell.OnUseItemAction, item => Use(cell, item));
        }
    }

    public void OnInit(IReadOnlyDictionary<int, int> bringInItem)
    {
        model = new(bringInItem);
        // An id without a row in the item table is dropped here, so it gets no cell although the
        // model still counts it.
        view.SetViewContents(
            [.. bringInItem.Keys.Select(static id => Tables.ItemMasterTable.FindById(id)).OfType<ItemMaster>()],
            model.CountOf
        );
    }

    public void OnLoadScene(PracticeBase loaded, IReadOnlyList<int> joinPlayerIdList)
    {
        drill = loaded;
        joinIds = joinPlayerIdList;
    }

    /// <summary>
    /// An empty first cell, a character who has not joined, full motivation or a count of zero each
    /// give false.
    /// </summary>
    public bool CanUseFirstItem(int charaId) =>
        joinIds.Contains(charaId) && view.Cells[0].Item is { } item && model.CanUse(item.Id, motivation.GetMotivation(charaId));

    /// <summary>
    /// An unknown character has a null position, which matches no favoured position, so the value
    /// stays undoubled.
    /// </summary>
    static PracticeUseItemEffect EffectOf(ItemMaster item, int charaId) =>
        PracticeOprationItemModel.GetItemEffectData(
            (QVConstants.Practice.ItemEffectType)item.EffectType,
            item.EffectValue,
            (QVConstants.App.Chara.PositionType?)Tables.CharacterMasterTable.FindById(charaId)?.Position
        );

    static CharacterSkeletonData? FigureOf(int charaId) => PracticeSkeletonDataManager.Instance.GetSkeletonDataCacheByCahaId(charaId);

    void Select(ItemMaster item)
    {
        onSelectItemState.OnNext(true);
        foreach (int id in joinIds)
            if (EffectOf(item, id) is { RaisesMotivation: true } effect)
            {
                if (effect.EffectBonusFlg && FigureOf(id) is { } figure)
                    drill.PoseAnimation(figure, PoseType.Appeal);
                motivation.StartSuggestEffect(id, effect.EffectBonusFlg);
            }
    }

    void Cancel()
    {
        onSelectItemState.OnNext(false);
        drill.IdleAnimation();
        motivation.EndSuggestEffect();
    }

    void Use(PracticeOprationItemCellView cell, ItemMaster item)
    {
        // This comes before any pose is set, because Cancel returns the drill to its idle
        // animation and would wipe out the success pose.
        Cancel();
        var tutorial = PracticeTutorialController.Instance;
        // The tray can lie over a character, and an item that was only pressed there is not for him.
        int charaId = view.IsOverTray(App.Current.Input.Position) ? 0 : drill.GetRayCastCharacterId();
        // Id 0 stands for no character, so such a drop ends silently. While the tutorial points at
        // something, only the character it accepts may receive the item.
        if (charaId == 0 || (tutorial.IsPointing && !PracticeTutorialController.IsUseItemDetect(charaId)))
            return;
        // UseItem records the use and lowers the count in the same call, so the count shown next
        // is already the new one.
        if (!model.UseItem(charaId, item.Id, motivation.GetMotivation(charaId)))
        {
            view.ShowRestrictUseItem();
            return;
        }
        cell.SetCount(model.CountOf(item.Id));
        var effect = EffectOf(item, charaId);
        if (FigureOf(charaId) is { } figure)
        {
            drill.PoseAnimation(figure, effect.EffectBonusFlg ? PoseType.GreatSuccess : PoseType.Success);
            drill.PlayGlowParticle(figure);
        }
        // Other effects change nothing here beyond the history and the count.
        if (effect.RaisesMotivation)
            motivation.AddMotivation(charaId, effect.EffectValue, effect.EffectBonusFlg);
        view.StartUseItemEffect(
            PracticeMotivationUpEffectManager.GetPlayerScreenPos(drill, charaId, UseItemDescriptionPosOffset, view.Object)
        );
        sound.PlayVoiceByCharacterVoiceMaster(new PracticeUseItemVoiceDataReader(charaId).GetRandomValue());
        tutorial.NextTutorialStep();
    }
}
