/*
 * Looks up the event skill of a starter's card and opens its dialog on a tap. Initialize stores
 * the skill and the limit breaks in fields, which the tap handler reads at the time of the tap, so
 * a later Initialize changes what opens.
 */
using QV.EventDoublesCardDeck;
using QV.Match.Lobby;

namespace QV.EventDoublesBattleConfirm;

/// <summary>Opens the event skill of a starter. It is grey when he has none.</summary>
public sealed class EventSkillDetailButton(string name) : SceneView
{
    readonly QVButton button = Button(name, "", "star", textSize: 27);
    CardSkillMaster? skill;
    int limitBreaks;

    protected override SceneObject Build() => Group($"{name}Place", button.At(Fill));

    protected override void OnCreated() =>
        OnTap(button, () => EventDoublesCardDeckEventSkillInfoDialog.Open(skill!, limitBreaks, Lifetime));

    public void Initialize(int cardId, int limitBreakCount)
    {
        skill = DatabaseManager.Instance.EventSkill(DoublesEvent.Id, cardId);
        limitBreaks = limitBreakCount;
        // The tap handler passes the skill on as non-null, so a card without one must leave the
        // button disabled.
        button.IsInteractable = skill != null;
        button.Text = Text($"EVENT_DOUBLES_CONFIRM_SKILL_DETAIL_BUTTON_{(skill != null ? "ACTIVE" : "NEGATIVE")}");
    }
}
