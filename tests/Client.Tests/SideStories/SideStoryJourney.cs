using QV.Story;
using QV.UI;

namespace Client.Tests;

/// <summary>The steps that the journeys of event and chat stories share.</summary>
static class SideStoryJourney
{
    extension(Journey journey)
    {
        public IReadOnlyList<StoryPassChatScrollCellData> ChatGroups =>
            journey.App.Scenes.Find<ListView<StoryPassChatScrollCellData>>()!.Rows;

        public void CloseChat()
        {
            journey.Do("wait ReadOn; tap Back");
            journey.Until("the list", () => !QV.PassChatTextConverter.Instance.IsStartPassChat);
            journey.Frames(0.3);
        }
    }
}
