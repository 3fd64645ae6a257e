/*
 * Checks two sound tools by working their buttons and then reading the objects behind them. The
 * mixer test compares a muted row with an audible one while both are told to play; the voice
 * player test walks over both ends of the list of ids.
 */
using QV;
using QV.DebugSoundPlayer;
using QV.DorAzuv;

namespace Client.Tests;

public sealed class SoundToolTests
{
    [Fact]
    public void A_muted_row_of_the_mixer_stays_silent()
    {
        using var journey = Journey.Veteran(SceneConstants.DOR_AZUV_SING_MIX_TOOL_SCENE);
        journey.See(SceneConstants.DOR_AZUV_SING_MIX_TOOL_SCENE);
        var mixer = App.Current.Scenes.Find<DorAzuvMixToolManager>()!;
        var quiet = mixer.CharaTestor[0];
        var loud = mixer.CharaTestor[1];
        quiet.Mute = true;
        quiet.Volume = 0.5f;
        loud.Volume = 0.5f;
        loud.Pan = 0;
        journey.Do("tap Play; wait 0.5");
        // Mute overrides the row's own volume of 0.5, and a Pan of 0 arrives at the source as an
        // angle of -90.
        Assert.Equal((0, 0.5f, -90), (quiet.Source.Volume, loud.Source.Volume, loud.Source.PanAngle));
        // The muted row has no playback at all, rather than one running at volume 0.
        Assert.Equal((null, PlayState.Playing), (quiet.Source.Playback, loud.Source.State));
        journey.Do("tap Stop");
        Assert.Equal(PlayState.Stopped, loud.Source.State);
    }

    [Fact]
    public void The_voice_player_goes_round_and_keeps_its_line_when_an_id_is_wrong()
    {
        using var journey = Journey.Veteran(SceneConstants.DEBUG_SOUND_PLAYER);
        journey.See(SceneConstants.DEBUG_SOUND_PLAYER);
        var view = App.Current.Scenes.Find<DebugSoundPlayerView>()!;
        string first = view.IdInputField.Text;
        journey.Do("tap Previous");
        string last = view.IdInputField.Text;
        // Announced before the step that causes it.
        journey.Expect("数字に変換できません");
        journey.Do("write Id 1x; tap Play");
        Assert.True(journey.Shows(last));
        // The refused input has not moved the position: Next from the last id comes round to the
        // first.
        journey.Do("tap Next");
        Assert.Equal(first, view.IdInputField.Text);
    }
}
