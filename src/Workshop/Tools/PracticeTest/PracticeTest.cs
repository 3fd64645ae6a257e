/*
 * Drives three groups of practice characters with buttons: the locker room from the loader, a
 * single guest from the creator, and a row of two. Initialize loads the character data, shares it
 * out among the three and waits for the room before it connects any button, so a tap always finds
 * a finished room. Many buttons act on whoever is in the room at that moment; others move the row,
 * open the change dialog, start the transition or report a number in a toast.
 */
using Performances;
using QV.Practice;

namespace QV.Tools;

/// <summary>For developers: the parts of practice that the screens of the locker room do not use.</summary>
public sealed class PracticeTestView : SceneView
{
    public readonly QVButton Enter = Button("Enter", "入る");
    public readonly QVButton Leave = Button("Leave", "出る");
    public readonly QVButton Pose = Button("Pose", "ポーズ");
    public readonly QVButton Flip = Button("Flip", "反転");
    public readonly QVButton Costumes = Button("Costumes", "全衣装");
    public readonly QVButton Stories = Button("Stories", "解放済み");
    public readonly QVButton Change = Button("Change", "交代");
    public readonly QVButton Transition = Button("Transition", "練習へ");
    public readonly QVButton Bottles = Button("Bottles", "ボトル");
    public readonly QVButton RunUp = Button("RunUp", "走る");
    public readonly QVButton Motions = Button("Motions", "動き");
    public readonly QVButton Motivation = Button("Motivation", "やる気");
    public readonly PracticeToggleBtn Wander = new("Wander", "うろうろ", "auto");
    public readonly PracticeChangeJoinPlayerPresenter ChangeDialog = new();
    public readonly SkeletonCharaCreator Creator = Make("Creator", new SkeletonCharaCreator());
    /// <summary>
    /// The two settings belong to the two people that Initialize passes on, so a change in their
    /// number is needed in both places.
    /// </summary>
    public readonly UiCharacterPresenter Row = Make(
        "Row",
        new UiCharacterPresenter
        {
            Settings = [new("Left", new(-90, 0), 0.4f, SkinDirection.RR), new("Right", new(90, 0), 0.4f, SkinDirection.LL)],
        }
    );

    protected override SceneObject Build()
    {
        var ball = Image("Push", Parts.Ball);
        ball.TakesHits = true;
        // Each call of OnPushing takes 9 from the ball's turn, so the movement shows how often the
        // button reports a push.
        ball.Object.Add(new PushingButton { OnPushing = () => ball.Transform.Turn -= 9 });
        // Four parts of 168 with three gaps of 18 need 726, which is the width that the lower row
        // gives to its group of four.
        static SceneObject Keys(params INode[] parts) => Across(18, [.. parts.Select(static part => part.WithSize(168, 78))]);
        return Group(
                "PracticeTest",
                Keys(Enter, Leave, Pose, Flip, Bottles, RunUp, Costumes, Stories).At(Bottom, 0, 108, h: 84),
                Across(18, Keys(Motions, Change, Transition, Motivation).WithSize(726, 78), Wander, ball.WithSize(78, 78))
                    .At(Bottom, 0, 12, h: 84),
                Creator.At(TopLeft, 200, 400, 1, 1),
                Row.At(TopRight, 240, 400, 1, 1),
                DialogLayer(ChangeDialog)
            )
            .With(new Canvas { Order = PracticeSceneView.MenuOrder });
    }
}

public sealed class PracticeTest(PracticeTestView view) : QVSceneBase
{
    /// <summary>
    /// Counts the taps on Motions and is never set back; ChangeMotion reduces it to an index.
    /// </summary>
    int motion;

    protected override async Task Initialize()
    {
        // WaitAsync ends the waiting when the scene's lifetime ends; it does not stop the loading
        // itself.
        var found = await PracticeSkeletonDataManager.Instance.GetSkeletonDataList([1, 6, 11, 16, 21]).WaitAsync(Lifetime);
        // OfType leaves out empty entries, so the array can be shorter than the list of ids. The
        // code below needs at least four people: indexes 0 and 1 go to the room, 2 and 3 to the
        // row, and the last one to the creator, which is index 4 if all five were found.
        CharacterSkeletonData[] people = [.. found.OfType<CharacterSkeletonData>()];
        var loader = Object.Add(new PracticeLoadLockerRoom());
        loader.SetSkeletonData(people[..2]);
        await loader.Setup(useInit: true);
        await view.Creator.CreateCharacterAsync(people[^1].Id, new("Guest", Vector2.Zero, 0.5f, SkinDirection.RR));
        view.Row.Initialize(people[2..4]);
        // The room is taken from the loader only after Setup has been awaited, and the characters
        // had to be set before that.
        var room = loader.LockerRoom;
        var transition = Object.Add(new PracticeTopTransitionScene());
        // The toggle takes over the room's present state before its event is connected, so both
        // start in agreement.
        view.Wander.SetViewContents(room.IsFreeAction);
        On(view.Wander.OnChangeModeBtnEnter, isOn => room.IsFreeAction = isOn);
        // The number of characters in the room chooses who enters: with two inside it is index 2,
        // and with five people loaded and five inside the remainder leads back to index 0.
        OnTap(view.Enter, () => room.EnterCharacter(people[room.Characters.Count % people.Length]));
        // Counterpart of Enter: with three inside, index 2 leaves. Math.Max turns the -1 of an
        // empty room into 0, so the array access stays valid.
        OnTap(view.Leave, () => room.LeaveCharacter(people[Math.Max(room.Characters.Count - 1, 0)]));
        OnTap(view.Pose, () => room.RandomPoseAnimation(loop: true));
        // ToList makes a copy first, so the loop does not depend on the room's own collection
        // while the characters are changed.
        OnTap(view.Flip, () => room.Characters.ToList().ForEach(room.FlipCharacter));
        OnTap(view.Bottles, () => room.Characters.ToList().ForEach(ChangeBottle));
        OnTap(view.RunUp, () => room.Characters.ToList().ForEach(static character => character.RunMotion(0).Start()));
        OnTap(view.Motions, ChangeMotion);
        OnTap(view.Motivation, TellMotivation);
        OnTap(view.Costumes, LoadCostumes);
        OnTap(view.Stories, CountStories);
        // The dialog needs a number for each id. This formula invents one from 0 to 100 that stays
        // the same for the same id; for example, 6 gives 138 % 101 = 37.
        OnTap(view.Change, () => view.ChangeDialog.ShowDialog(static id => id * 23 % 101, Lifetime));
        OnTap(view.Transition, () => transition.StartTransitionScene(SceneConstants.PRACTICE, PracticeTransition.Mode.NEXT));
    }

    /// <summary>The client's half of the developers' call answers with the player's data and changes nothing.</summary>
    static async Task TellMotivation()
    {
        const int character = 1;
        var answer = await PracticeProxy.DebugPracticeMotivationAPI(new() { character_id = character, motivation_num = 100 });
        // The number comes from the answer, not from the 100 in the request. First needs a row for
        // this character and throws if the answer has none.
        Toasts.Show($"やる気 {answer.Demand().Character.Values.First(static row => row.CharacterId == character).PracticeMotivationNum}");
    }

    /// <summary>
    /// Each character decides for itself: whoever has something in the slot loses all items, and
    /// the others get a bottle. A newcomer can therefore receive one with the same tap that empties
    /// the hands of the rest.
    /// </summary>
    static void ChangeBottle(Character character)
    {
        const int slot = 1;
        if (character.IsHavingItem(slot))
            character.RemoveAllItems();
        else
            character.AddItem(slot, "item.bottle");
    }

    /// <summary>Lets all figures of the row play the next motion.</summary>
    void ChangeMotion()
    {
        Action[] motions =
        [
            () => view.Row.CommonAnimation(AnimationName.Run, loop: true),
            () => view.Row.PoseAnimation(PoseType.GreatSuccess, loop: true),
            () => view.Row.RandomPoseAnimation(loop: true),
            () => view.Row.IdleAnimation(loop: true),
        ];
        // The index is taken before the count rises, so the first tap runs, the fourth idles and
        // the fifth runs again. The array is made anew for each tap; only the field remembers the
        // position.
        motions[motion++ % motions.Length]();
    }

    /// <summary>
    /// The toast needs the number that LoadChara returns, so it appears after the loading has
    /// ended, and not at all if the loading throws.
    /// </summary>
    async Task LoadCostumes() => Toasts.Show($"{await new PracticeTmpChangeCostumeData().LoadChara(Lifetime)}着を読み込みました", "team");

    static void CountStories()
    {
        var stories = DatabaseManager.Instance.StoryEventMasterTable.Rows;
        // Asks the loader about every story in the master table; 3 released stories out of 12
        // appear as 3/12.
        int released = stories.Count(static story => PracticeResultDataLoader.IsReleasedEventStory(story.Id));
        Toasts.Show($"直前の通信より前に解放されたイベントストーリー {released}/{stories.Length}", "info");
    }
}
