/*
 * Holds the volume rows and the music list in the same space and shows one of them at a time.
 * SwitchBgmContentsState flips both together, and IsBgmSetting reads the state back from the rows,
 * so there is no separate flag to keep in step.
 */
namespace QV.Option.Settings;

/// <summary>The sound tab: the volumes, or in their place the list of home music.</summary>
public sealed class SoundSettingView : SceneView
{
    public readonly VolumeChangeItem[] VolumeItems =
    [
        new(SoundVolumeSettingType.Bgm, "music"),
        new(SoundVolumeSettingType.Se, "whistle"),
        new(SoundVolumeSettingType.Voice, "chat"),
    ];
    public readonly BgmSettingItem MusicRow = new();
    public readonly BgmSettingView MusicList = new();
    SceneObject rows = null!;

    public bool IsBgmSetting => !rows.IsActive;

    protected override SceneObject Build()
    {
        rows = Down(15, [.. VolumeItems, MusicRow]);
        var tab = Group("Sound", rows.At(Fill), MusicList.At(Fill));
        // Needs rows to be assigned; the tab starts with the volumes.
        SwitchBgmContentsState(false);
        return tab;
    }

    public void SwitchBgmContentsState(bool isActive)
    {
        MusicList.Object.IsActive = isActive;
        rows.IsActive = !isActive;
    }
}
