namespace QV;

public static partial class QVConstants
{
    public static partial class Story
    {
        /// <summary>In seconds.</summary>
        public const float FadeDuration = 0.25f;
        public const float TouchAvailableTime = 1;
        public const float TopUiDelay = 0.25f;
        public const float AnimationStartDelay = 0.25f;
        public const float AnimationStartShortDelay = 0.05f;

        /// <summary>The picture on the tab of event stories while no event is running.</summary>
        public const string STORY_TOP_DEFAULT_EVENT_PATH = "story_top_0009";

        /// <summary>True if the previous episode was read, or if there is none.</summary>
        public static bool IsAlreadyPrevReadScenario(StoryType mode, int storyId) =>
            Enum.IsDefined(mode) && Master.IsPreviousRead(mode, storyId, id => IsRead(mode, id));

        public static bool IsRead(StoryType mode, int storyId) => Records(mode).Contains((storyId, true));

        /// <summary>The episodes of this kind in the player's data. An episode that is there but not read is available.</summary>
        public static IEnumerable<(int Id, bool IsRead)> Records(StoryType mode) =>
            ProxyBase.Data is not { } data
                ? []
                : mode switch
                {
                    StoryType.School => data.StorySchool.Values.Select(static row => (row.StorySchoolId, row.IsRead > 0)),
                    StoryType.Card => data.StoryCard.Values.Select(static row => (row.StoryCardId, row.IsRead > 0)),
                    StoryType.Cross => data.StoryCombination.Values.Select(static row => (row.StoryCombinationId, row.IsRead > 0)),
                    StoryType.Event => data.StoryEvent.Values.Select(static row => (row.StoryEventId, row.IsRead > 0)),
                    StoryType.Other => data.StoryOther.Values.Select(static row => (row.StoryOtherId, row.IsRead > 0)),
                    _ => [],
                };

        /// <summary>The episodes that the last answer of the server has unlocked and that are open by date.</summary>
        static IReadOnlyList<int> Released(StoryType type, Func<UserGetDO, IEnumerable<int>> ids)
        {
            var known = ProxyBase.PrevData is { } before ? ids(before) : [];
            return ProxyBase.Data is not { } data
                ? []
                : [.. ids(data).Except(known).Where(id => Master.Episode(type, id) is { } episode && TimeUtility.IsOpen(episode.OpenAt))];
        }

        public static partial class School
        {
            public static IReadOnlyList<int> GetReleaseStoryIdList() =>
                Released(StoryType.School, static data => data.StorySchool.Values.Select(static row => row.StorySchoolId));
        }

        public static partial class Event
        {
            public static IReadOnlyList<int> GetReleaseStoryIdList() =>
                Released(StoryType.Event, static data => data.StoryEvent.Values.Select(static row => row.StoryEventId));
        }

        /// <summary>The picture for a tab on the story top. The one for events depends on the running event.</summary>
        public static string GetEventStoryTopPath(int pathId, int stateEvent) =>
            pathId == stateEvent && GetRegisterCStoryEventTopPath() is { } name
                ? AssetDataLoad.GetAdvStoryTopImagePath(name)
                : AssetDataLoad.GetAdvStoryTopImagePath(pathId);

        /// <summary>Null when the running event has no picture.</summary>
        static string? GetRegisterCStoryEventTopPath()
        {
            var events = QVConstants.Event.GetOpenEventMasterListSortById();
            if (events.Count == 0)
                return STORY_TOP_DEFAULT_EVENT_PATH;
            return events
                .Select(static row => Master.CStoryEventTopMasterTable.FindByEnvetId(row.Id) is [var top, ..] ? top : null)
                .FirstOrDefault(static top => top != null && TimeUtility.IsWithIn(top.StartAt, top.EndAt))
                ?.Path;
        }

        public static partial class PassChat
        {
            /// <summary>The average pair level of the characters in a chat story, and the level that the story requires.</summary>
            public static (int Level, float Needed) CalcStoryReleaseData(int passchatStoryId, IReadOnlyList<int> charaIdList)
            {
                if (Master.PasschatStoryMasterTable.FindById(passchatStoryId) is not { } story || charaIdList.Count < 2)
                    return default;
                int sum = charaIdList.Sum(a => charaIdList.Where(b => b != a).Sum(b => PairLevel(a, b)) / (charaIdList.Count - 1));
                return (sum / charaIdList.Count, story.ConditionValue * 0.01f);
            }

            /// <summary>0 for characters who are not a pair.</summary>
            static int PairLevel(int a, int b) =>
                Master.CharacterMasterTable.FindById(b) == null || Master.Pair(a, b) == null ? 0 : DeckUtility.GetCombinationLv(a, b);
        }
    }

    /// <summary>The messenger.</summary>
    public static class PassChat
    {
        public enum PassChatType
        {
            None,
            Team,
            Character,
            Group,
        }

        public enum EHeaderType
        {
            Birthday = -1,
            Match,
            Character,
        }

        public static class PassChatImageType
        {
            public const int STAMP = 0;
            public const int STILL = 1;
        }

        public const int MAX_PROTECT_MESSAGE = 100;
        public const int MAX_GROUP_MESSAGE = 1000;
        public const int PRACTICE_CHAT_TEAM_TYPE = 1;
        public const int MATCH_CHAT_TEAM_TYPE = 2;
        public const int MAX_BADGE_VALUE_CAN_SHOW = 99;
        public const float PLAY_WAIT_MESSAGE_TIME = 1;
        public const float PICTURE_SIZE = 100;

        public static int GetUnreadPassChatMessageCount() =>
            ProxyBase.Data?.Passchat.Values.Sum(static chat =>
                (chat.UnreadMessageIds ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Length
            )
            ?? 0;
    }
}
