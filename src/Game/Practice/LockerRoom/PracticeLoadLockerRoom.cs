using Performances;

namespace QV.Practice;

/// <summary>Brings the locker room's scene into a screen, below all that the screen shows.</summary>
public sealed class PracticeLoadLockerRoom : Component
{
    IReadOnlyList<CharacterSkeletonData> cacheList = [];

    public LockerRoom LockerRoom { get; private set; } = null!;

    /// <summary>Who comes in at <see cref="Setup"/>.</summary>
    public void SetSkeletonData(IReadOnlyList<CharacterSkeletonData> people) => cacheList = people;

    /// <param name="useInit">False leaves the room empty, as a backdrop.</param>
    public async Task Setup(bool useInit)
    {
        const string scene = QVConstants.Practice.LOCKER_ROOM_SCENE_NAME;
        await SceneTransitioner.Instance.AddSubScene(scene).WaitAsync(Lifetime);
        LockerRoom = App.Current.Scenes.Find<LockerRoom>()!;
        LockerRoom.Object.SetParent(Object, 0);
        LockerRoom.Rect.Stretch();
        await SceneTransitioner.Instance.RemoveSubScene(scene).WaitAsync(Lifetime);
        await LockerRoom.Loading;
        if (useInit)
            await InitializeLockerRoom();
    }

    public async Task InitializeLockerRoom()
    {
        LockerRoom.InitializeCharacter(cacheList);
        await Wait.Frame(Lifetime);
        LockerRoom.Run();
    }
}
