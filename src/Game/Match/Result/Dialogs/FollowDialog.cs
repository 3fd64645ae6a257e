/*
 * Fills a dialog with another player's rank, name, comment, last login and captain card, and turns
 * its two buttons into one awaited answer. `Offer` sets the fields through `SetFollowUserInfo`,
 * shows the dialog, and waits for a button or for the dialog to go. Only a yes runs the caller's
 * follow action, and the dialog is hidden after that action has ended.
 */
using QV.Card;
using QV.Common;
using static QV.QVConstants.App.Skill;

namespace QV.MatchResult;

/// <summary>Asks whether to follow a player.</summary>
public sealed class FollowDialog() : FrameDialog("FollowDialog", DialogSize.Medium)
{
    /// <summary>
    /// Left edge of all that stands beside the card, which ends at 30 + 210 = 240, so a gap of 24
    /// remains. The time label closes the column on the right: 505 + 245 = 750.
    /// </summary>
    const float Column = 264;
    const float ColumnWidth = 750;

    readonly Label titleName = Line("TitleName", "", Face.Talk, align: TextAlign.Center);
    readonly Label rank = Line("Rank", "", Face.Title, Tone.Main);
    readonly Label playerName = Line("Name", "", Face.Title);
    readonly Label lastPlayTime = Line("LastPlayTime", "", Face.Small, Tone.Muted, TextAlign.Right);
    readonly Label comment = Label("Comment", "", Face.Small, align: TextAlign.Left, fit: TextFit.Shrink);
    readonly CardImageSmallController captainCard = new();
    readonly SkillDataView skillDataView = new();

    protected override float? ContentHeight => 384;

    protected override IReadOnlyList<INode> Content()
    {
        // Other players write these texts, so tags in them must show as plain letters. The title
        // counts too, since it begins with the name.
        titleName.HasMarkup = playerName.HasMarkup = comment.HasMarkup = false;
        return
        [
            titleName.At(Top, 0, 0, 1020, 54),
            captainCard.At(TopLeft, 30, 72, 210, 300),
            Label("RankTitle", Text("MATCH_RESULT_FOLLOW_DIALOG_RANK"), Face.Tag, Tone.Muted).At(TopLeft, Column, 84, 80, 42),
            rank.At(TopLeft, Column + 84, 72, 75, 54),
            playerName.At(TopLeft, Column + 165, 72, 310, 54),
            lastPlayTime.At(TopLeft, Column + 505, 84, 245, 39),
            comment.At(TopLeft, Column, 135, ColumnWidth, 90),
            skillDataView.At(TopLeft, Column, 234, ColumnWidth, 138),
        ];
    }

    public void SetFollowUserInfo(FollowPlayerInfo info)
    {
        titleName.Text = info.Name + Text("RESULT_FOLLOW_CONFIRM_DIALOG_MSG");
        rank.Text = FriendSceneInfo.RankText(info.Rank);
        playerName.Text = info.Name;
        comment.Text = info.Comment;
        // A player may keep the time to himself.
        string seen = TimeUtility.ReturnLoginTime(info.LastPlayTime, ProxyBase.NowServerTime);
        // An empty time blanks the whole label, so the heading never stands there without a value.
        lastPlayTime.Text = seen.Length == 0 ? "" : $"{Text("MATCH_RESULT_FOLLOW_DIALOG_LAST_PLAY")} {seen}";
        captainCard.InitWithLevel(info.CaptainCard, info.CardLevel, info.ImageType);
        skillDataView.InitOtherPlayerData(SkillType.CAPTAIN, info.CaptainSkillLevel, info.CaptainCard, info.CaptainSkillId);
    }

    /// <summary>After a yes the dialog stays open until <paramref name="follow"/> has ended. The task ends when it has gone.</summary>
    /// <param name="answered">Called at the answer, before anything follows it.</param>
    public async Task Offer(FollowPlayerInfo info, Func<Task> follow, CancellationToken token, Action? answered = null)
    {
        // Stays null until a button is pressed. `??=` keeps the first answer, so a second press
        // while `follow` runs changes nothing.
        bool? isWanted = null;
        SetFollowUserInfo(info);
        Show(
            Text("RESULT_FOLLOW_CONFIRM_DIALOG_TITLE"),
            "",
            [Text("DIALOG_YES"), Text("DIALOG_NO")],
            () => isWanted ??= true,
            () => isWanted ??= false
        );
        // The second condition covers a dialog that goes without a button; `answered` is still
        // called then, but `follow` is not.
        await Wait.Until(() => isWanted != null || !IsShow, token);
        answered?.Invoke();
        if (isWanted == true)
            await follow();
        Hide();
        await Wait.While(() => IsShow, token);
    }
}
