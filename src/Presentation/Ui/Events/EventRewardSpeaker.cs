/*
 * Puts one randomly chosen character of an event on a page, with a speech bubble, voice and
 * movement. Show does the work in order: it picks an id, waits for the figure, then speaks a first
 * line and connects the taps. Its local functions share the line source, the sound player and the
 * voiceMaster field, which holds the line spoken last so that the bubble's voice button can repeat
 * it.
 */
using QV.Anim2D;
using QV.Sound;

namespace QV.UI;

/// <summary>One of the event's characters, shown on a page beside the rewards. He says another line at each tap.</summary>
public sealed class EventRewardSpeaker : SceneView
{
    const int Order = 1;
    const int TrainingClothes = 1;

    readonly Anim2DCharacterController figure = new(Order);
    readonly CharaSpeechDialogView speech = new();
    readonly QVButton motionButton = Area("Speaker");
    CharacterVoiceMaster? voiceMaster;

    protected override SceneObject Build()
    {
        figure.SetSize(0.98f);
        return Group(
            "EventSpeaker",
            Group("Figure", figure.At(Fill)).With(new CanvasGroup { TakesHits = false }).At(Top, 0, 12, 560, 1400),
            motionButton.At(Top, 0, 12, 480, 480),
            Group("Front", speech.At(Top, 0, 552, 630, 192)).With(new Canvas { Order = Order + 1 })
        );
    }

    /// <summary>Ends when the character is shown, or at once if the event has none.</summary>
    public async Task Show(EventMaster? shown, Func<int, VoiceDataReader> linesOf, ISoundPlayer sound)
    {
        var ids = IdList.Read(shown?.ViewCharacterIds);
        int id = ids.Count == 0 ? 0 : ids[App.Current.Random.Next(ids.Count)];
        if (DatabaseManager.Instance.CharacterMasterTable.FindById(id) is not { } character)
        {
            Object.IsActive = false;
            return;
        }
        // Taps are connected only after this wait, so no line can reach a figure that is still
        // loading. A cancelled Lifetime ends the method here with an exception.
        await figure.ShowOrFirst(id, TrainingClothes).WaitAsync(Lifetime);
        figure.SetLipSyncParameter(isPlayer: true);
        speech.SetCharaName(character.FullName);
        var lines = linesOf(id);
        Say(isTapped: false);
        OnTap(motionButton, () => Say(isTapped: true));
        OnTap(speech.VoiceButton, PlayVoice);

        void Say(bool isTapped)
        {
            if (lines.GetRandomValue() is not { } line)
                return;
            speech.SetCharaNameSerif(id, (voiceMaster = line).VoiceWords);
            PlayVoice();
            // An opening line without a voice shows only its text; after a tap the figure acts
            // even without one.
            if (!line.HasVoice && !isTapped)
                return;
            figure.Act(line);
        }

        void PlayVoice()
        {
            sound.StopVoice();
            if (voiceMaster != null)
                sound.PlayVoiceByCharacterVoiceMaster(voiceMaster);
        }
    }
}
