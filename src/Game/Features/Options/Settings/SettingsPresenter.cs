/*
 * Builds the presenters of the settings tabs, loads the sounds they sample, then wires the tabs,
 * the reset button and the two buttons that lead elsewhere. The sound presenter is kept in a field
 * because a tab change and the way back must both close its music list. Each presenter handles its
 * own changes, so this class decides just which reset runs and when the music returns.
 */
namespace QV.Option.Settings;

/// <summary>The four tabs. Each setting is applied and saved as soon as the player settles it.</summary>
public sealed class SettingsPresenter(SettingsView view) : MenuSceneBase
{
    SoundSettingPresenter sound = null!;

    protected override async Task Initialize()
    {
        // After a full download the way back skips the loading and the visit before it.
        var transitioner = SceneTransitioner.Instance;
        if (transitioner.PrevSceneName == SceneConstants.LONG_LOADING)
        {
            transitioner.TrashChain();
            transitioner.TrashChain();
        }
        // Comes before the sound presenter, which takes it and reads the chosen music's name when
        // created.
        var music = Object.Add(new BgmSettingPresenter(view.Sound.MusicList, view.BgmDialog));
        sound = Object.Add(new SoundSettingPresenter(view.Sound, music, SoundPlayer));
        var preference = Object.Add(new PreferenceSettingsPresenter(view.Preference));
        var notification = Object.Add(new NotificationSettingPresenter(view.Notification));
        var timing = Object.Add(new CheerTimingPresenter(view.TimingDialog, view.ResultDialog, SoundPlayer));
        await Task.WhenAll(SoundPlayer.LoadSe(SettingSounds.Whistle), SoundPlayer.LoadSe(SettingSounds.TapSheet));

        // In the order of the tabs. The null for the last tab hides the reset button there.
        Action?[] resets = [sound.InitializeSetting, preference.InitializeSetting, notification.InitializeSetting, null];
        void ShowTab(int index)
        {
            // Closing the list also ends a song that was being tried, so it does not play on
            // behind another tab.
            sound.CloseMusicList();
            view.SetSettingsContentsActive(index, resets[index] != null);
        }
        ShowTab(0);
        On(view.Tabs.Chosen, ShowTab);
        OnTap(view.Reset, () => resets[view.Tabs.CurrentIndex]?.Invoke());
        OnTap(view.Other.DownloadAll.Start, () => OtherSettingModel.DataDownloadCheck(Lifetime));
        OnTap(
            view.Preference.Cheering.Start,
            async () =>
            {
                await timing.Adjust();
                // Starts the chosen music even if the model already counts it as playing, which
                // EndPreview would skip.
                music.PlayChosen();
            }
        );
    }

    /// <summary>
    /// With the music list open, back closes just the list; the next one leaves the screen.
    /// </summary>
    protected override Task GoBack() => sound.CloseMusicList() ? Task.CompletedTask : base.GoBack();
}
