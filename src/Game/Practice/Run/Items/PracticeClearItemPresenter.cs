using Performances.Drills;
using QV.Sound;

namespace QV.Practice;

/// <summary>Follows the wiping of a menu's litter through reloads of the drill, and rewards the last piece.</summary>
public sealed class PracticeClearItemPresenter(PracticeClearItemView view, PracticeMotivationUp motivation, ISoundPlayer sound) : Component
{
    readonly List<int> clearedItemList = [];
    readonly List<ClearItem> tutorialClearItemList = [];
    PracticeOperationMenuData menu = null!;

    /// <summary>Null in a run that was left at its end: it goes on with the result.</summary>
    PracticeBase? drill;

    public bool IsClearItem { get; private set; }

    protected override void OnCreated() => On(PracticeTutorialController.Instance.OnLeave, ReleaseAll);

    public void Initialize(PracticeOperationMenuData menuData)
    {
        menu = menuData;
        IsClearItem = false;
        clearedItemList.Clear();
        tutorialClearItemList.Clear();
    }

    /// <summary>Called before the drill is set up, so that wiped pieces stay away.</summary>
    public void OnLoadLoadScene(PracticeBase loaded)
    {
        drill = loaded;
        clearedItemList.ForEach(id => loaded.ClearItems.UpdateClearedData(id, true));
        On(loaded.OnClearItemAsObservable, Wiped);
    }

    public void UpdateCanCleanState(bool isAllowed) => drill?.ClearItems.SetUpdateCanClean(isAllowed);

    public void PlayOnHideAnim() => drill?.ClearItems.OnHideAnimation();

    void Wiped(int identityId)
    {
        clearedItemList.Add(identityId);
        if (clearedItemList.Count == menu.CreanItemNum)
            Complete();
        if (tutorialClearItemList.Count == 0)
            return;
        PracticeTutorialController.Instance.NextTutorialStep();
        ReleaseAll();
    }

    void Complete()
    {
        IsClearItem = true;
        if (menu.IsCleanReward)
            view.StartEffect(App.Current.Input.Position);
        drill!.PlayIconParticle();
        motivation.AddMotivation(menu.Master.CleanMotivationUp);
        if (PracticeTmpIngameDeck.Instance.GetJoinCharaIdList() is { Count: > 0 } joined)
            sound.PlayVoiceByCharacterVoiceMaster(
                new PracticeCleanupVoiceDataReader(joined[App.Current.Random.Next(joined.Count)]).GetRandomValue()
            );
    }

    /// <summary>
    /// Holds the pieces back. The script's action "SetClerItem" releases the leftmost one, and the others follow when it is wiped.
    /// </summary>
    public void SetTutorialTargets()
    {
        var system = QVSystemScene.GetInstance()!;
        tutorialClearItemList.Clear();
        tutorialClearItemList.AddRange(
            drill!.ClearItems.ClearItemArray.Where(static piece => piece.Object.IsActive).OrderBy(static piece => PointOf(piece).X)
        );
        tutorialClearItemList.ForEach(static piece => piece.IsTutorialBlock = true);
        system.SetExecuteAction(
            "SetClerItem",
            () =>
            {
                if (tutorialClearItemList is [var first, ..])
                {
                    first.IsTutorialBlock = false;
                    view.PlaceTutorialMask(() => PointOf(first), first.Object);
                }
                else
                    system.JumpTutorial("after_litter");
            }
        );
    }

    void ReleaseAll()
    {
        tutorialClearItemList.ForEach(static piece => piece.IsTutorialBlock = false);
        tutorialClearItemList.Clear();
    }

    static Vector2 PointOf(ClearItem piece) => Screen.FromWorld(piece.Transform.Position, piece.Object);
}

/// <summary>The flight of the clean-up's reward, and the place at which the tutorial points.</summary>
public sealed class PracticeClearItemView : SceneView
{
    readonly RoundArea tutorialMask = Make("TutorialLitter", new RoundArea());

    protected override SceneObject Build()
    {
        var root = Group("ClearItemView", tutorialMask.At(Center, 0, 0, 160, 160));
        // A piece stands on its point.
        tutorialMask.Rect.Pivot = new(0.5f, 0.375f);
        return root;
    }

    public void PlaceTutorialMask(Func<Vector2> screenPoint, SceneObject piece) => tutorialMask.Follow(piece, screenPoint);

    /// <summary>A present flies from the pointer to the upper right corner.</summary>
    public void StartEffect(Vector2 screenPoint)
    {
        Vector2 start = Screen.ToLocal(screenPoint, Object);
        Vector2 bend = start + new Vector2(start.X < 0 ? 100 : -50, 100);
        Vector2 end = Rect.Area.Max - new Vector2(70, 50);
        var present = Group("Reward", Image("Disc", Parts.Dot, Tone.Lemon).At(Fill), Icon("Icon", "present").At(Fill, 21, 21));
        Object.AddChild(present.At(Center, start.X, start.Y, 120, 120));
        present.Transform.LocalScale = new(0, 0, 1);
        Tween
            .Sequence()
            .Append(present.LocalPath([new(bend, 0), new(end, 0)], 1.5f, Ease.InQuint))
            .Join(present.ScaleTo(1, 0.5f, Ease.OutExpo))
            .Append(present.ScaleTo(0, 0.5f, Ease.InBack))
            .Call(present.Destroy)
            .Play(Lifetime)
            .Forget();
    }
}
