/*
 * Finds the current doubles event and works out a card's statuses under that event's skill. The
 * date checks filter the event table by kind and compare the server's time with StartAt and an
 * end: CloseAt while results are shown, EndAt while matches are played. The UCardDO overload of
 * ApplyBonusSkill passes the card's totals to the other one, which looks up the skill and then its
 * effect.
 */
namespace QV;

public static partial class QVConstants
{
    public static partial class EventDoubles
    {
        static IEnumerable<EventMaster> Events =>
            Master.EventMasterTable.Rows.Where(static row => (EventKind)row.EventType == EventKind.Doubles);

        /// <summary>True while the event or the display of its results is open.</summary>
        public static bool IsEventDoubles() => Events.Any(static row => IsWithin(row, row.CloseAt));

        /// <summary>True while matches of the event can be played.</summary>
        public static bool IsEventDoublesAtEndAt() => GetOpenAndEndAtEventID() != 0;

        /// <summary>
        /// DefaultIfEmpty supplies 0 when no event matches, so Min does not throw and 0 means none.
        /// If several overlap, the lowest id wins.
        /// </summary>
        public static int GetOpenAndEndAtEventID() =>
            Events.Where(static row => IsWithin(row, row.EndAt)).Select(static row => row.Id).DefaultIfEmpty().Min();

        /// <summary>
        /// Levels start at 1: a card without limit breaks has level 1.
        /// </summary>
        public static int GetEventSkillLevel(int limitBreak) => limitBreak + 1;

        /// <summary>A card's statuses, including the effect of its skill for this event.</summary>
        public static EventStatuses ApplyBonusSkill(UCardDO card, int eventId) =>
            ApplyBonusSkill(
                card.CardId,
                new(card.TotalStatusOffense, card.TotalStatusDefense, card.TotalStatusPhysical, card.TotalStatusMental),
                card.LimitBreakCount,
                eventId
            );

        public static EventStatuses ApplyBonusSkill(int cardId, EventStatuses statuses, int limitBreak, int eventId)
        {
            // An event id of 0 stands for no event, and most cards may have no skill in it; both
            // leave the statuses as they are.
            if (eventId == 0 || Master.EventSkill(eventId, cardId) is not { } skill)
                return statuses;
            if (Master.EventSkillEffect(skill, limitBreak) is not { } effect)
            {
                // Only the warning needs the group, whose first row supplies the id to report.
                if (Master.CardSkillEffectGroupMasterTable.FindByGroupId(skill.EffectGroupId) is [var group, ..])
                    Engine.App.Current.Log.WarnOnce(
                        $"SkillID={group.SkillEffectId}のSkillLevel{GetEventSkillLevel(limitBreak)}がマスターにありません"
                    );
                return statuses;
            }
            // The effect is a percentage: 20 raises 150 to 180. Dividing by 100f keeps the
            // fraction that a whole-number division would drop.
            float Raise(float status) => status * (effect.EffectValue / 100f) + status;
            return (CardDeck.EventSkillEffectType)effect.EffectType switch
            {
                CardDeck.EventSkillEffectType.OFFENSE => statuses with { Offense = Raise(statuses.Offense) },
                CardDeck.EventSkillEffectType.DEFENSE => statuses with { Defense = Raise(statuses.Defense) },
                CardDeck.EventSkillEffectType.PHYSICAL => statuses with { Physical = Raise(statuses.Physical) },
                CardDeck.EventSkillEffectType.MENTAL => statuses with { Mental = Raise(statuses.Mental) },
                _ => statuses,
            };
        }

        public static class Mission
        {
            public static int GetDefaultType() => MissionRules.EventDoubles;

            /// <summary>The current period of the event's missions, or 0.</summary>
            public static int GetDefaultPeriodId() =>
                Master
                    .MissionMasterTable.Rows.Where(static step => step.MissionType == MissionRules.EventDoubles)
                    .Select(static step => Master.MissionPeriodMasterTable.FindById(step.MissionPeriodId))
                    .FirstOrDefault(static period => period != null && TimeUtility.IsWithIn(period.MissionStartAt, period.MissionEndAt))
                    ?.Id
                ?? 0;
        }
    }
}

/// <summary>A card's statuses in an event. The event's skill can make them fractions.</summary>
public readonly record struct EventStatuses(float Offense, float Defense, float Physical, float Mental);
