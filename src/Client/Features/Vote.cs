using QV;
using QV.EventVote;

namespace Client;

static partial class Scenes
{
    static Feature Vote => new(Row<EventVoteView>(SceneConstants.EVENT_VOTE, static view => new EventVotePresenter(view)));
}
