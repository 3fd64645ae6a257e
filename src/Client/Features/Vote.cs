/*
 * Shows EventVoteView in two scenes: with its normal presenter, and with VoteTest for the stages
 * of the vote.
 */
using QV;
using QV.EventVote;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature Vote =>
        new(
            Row<EventVoteView>(SceneConstants.EVENT_VOTE, static view => new EventVotePresenter(view)),
            Row<EventVoteView>(nameof(VoteTest), static view => new VoteTest(view)).ForDevelopers("応援チャレンジの各段階")
        );
}
