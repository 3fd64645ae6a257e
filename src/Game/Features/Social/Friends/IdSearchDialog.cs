/*
 * Asks for a manager id, looks it up on the server and answers with the arguments for the list
 * that shows the player found. Search resets the inputs and opens the dialog, and Submit checks
 * the id and sends it. Only a found player or closing ends the dialog; too short an id, a refusal
 * or an unknown id leaves it open for another try. The player's own id is shown below, with a
 * button to copy it.
 */
using QV.Social;
using static QV.FriendSceneInfo;

namespace QV.FriendAdd;

/// <summary>Looks for a player by his manager id, and stays open until one is found.</summary>
public sealed class IdSearchDialog() : FrameDialog(nameof(IdSearchDialog), DialogSize.Medium, buttons: 1)
{
    /// <summary>
    /// The same limit is the shortest length that Submit accepts, so only an id of full length is
    /// sent.
    /// </summary>
    readonly InputField input = Input("SearchId", Text("ID_SEARCH_PLACEHOLDER"), MANAGER_ID_LIMIT);
    readonly QVButton search = Button("Search", Text("ID_SEARCH_RUN"), "search", Kind.Go);
    readonly QVButton copy = Button("CopyId", Text("PLAYER_PROFILE_COPY"), textSize: 24);
    readonly Label information = Line("Information", "", Face.Talk, align: TextAlign.Center);
    readonly Label managerId = Line("ManagerId", "", Face.Number);

    /// <summary>The last id that found nobody.</summary>
    string lastTimeId = "";

    protected override float? ContentHeight => 354;

    protected override IReadOnlyList<INode> Content() =>
        [
            information.At(Top, 0, 18, 990, 54),
            input.At(Top, -147, 102, 606, 90),
            search.At(Top, 315, 102, 270, 90),
            SocialKit
                .Fact("ID_SEARCH_OWN_ID", managerId.At(Left, 246, 0, 390, 54), copy.At(Right, 18, 0, 180, 63))
                .At(Top, 0, 231, 900, 90),
        ];

    protected override void OnCreated()
    {
        Face.Number.Dress(input.Label);
        input.Validator = SocialKit.OnlyDigits;
        OnTap(search, Submit);
        // Goes through the button, so the keyboard and a tap take the same way.
        On(input.Submits, search.Click);
        OnTap(copy, () => CopyIdDialog.Copy(ProxyBase.User!.ManagerId, Lifetime));
    }

    /// <summary>The arguments of the list that shows who was found, or none when the player closes the dialog.</summary>
    public Task<FriendListArgs?> Search(CancellationToken token) =>
        AskFor<FriendListArgs?>(
            null,
            () =>
            {
                // Each opening starts with an empty input. The last unknown id is not reset, so it
                // is still remembered on the next visit.
                input.Text = "";
                managerId.Text = $"{ProxyBase.User!.ManagerId}";
                information.Text = Text("ID_SEARCH_DEFAULT");
                information.Color = QVConstants.Colors.SCOUT_NAVY;
                Show(Text("ID_SEARCH_BUTTON"), "", [Text("DIALOG_CLOSE")], Hide);
            },
            token
        );

    async Task Submit()
    {
        string id = input.Text;
        if (id.Length < MANAGER_ID_LIMIT)
        {
            Warn(Text("ID_TOO_SHORT", MANAGER_ID_LIMIT));
            return;
        }
        // An id that has just found nobody gets the same warning again without another request.
        if (id != lastTimeId)
        {
            var answer = await WhileLocked(FriendProxy.Instance.GetFriendSearch(id, Lifetime, CallOptions.OwnErrors));
            if (!answer.IsOk)
            {
                // A refusal says nothing about the id, so it is not remembered and the same id can
                // be sent again.
                await SocialKit.Explain(answer.Refusal, "FRIEND_ERROR_TITLE", Lifetime);
                return;
            }
            // The server accepts a search for an unknown id too; an empty name is the sign that
            // nobody was found.
            if (!string.IsNullOrEmpty(answer.Value.user_data.name))
            {
                Answer(new FriendListArgs(FriendSceneState.IdSearch, answer.Value, id));
                return;
            }
        }
        lastTimeId = id;
        Warn(Text("ID_NOT_FOUND"));
    }

    /// <summary>
    /// Puts the focus back into the input, so the player can correct the id at once.
    /// </summary>
    void Warn(string text)
    {
        information.Text = text;
        information.Color = QVConstants.Colors.ID_SEARCH_ERROR_COLOR;
        input.Focus();
    }
}
