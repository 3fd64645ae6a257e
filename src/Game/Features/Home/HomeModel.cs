using QV.Shell;
using static QV.QVConstants.Home;

namespace QV.Home;

/// <summary>What home keeps and decides: the line that was said, how cards are shown, and what the player is asked.</summary>
public sealed class HomeModel
{
    const string CardTypeKey = "home_card_type_setting";

    /// <summary>Seconds between idle lines when the settings do not say it.</summary>
    const int WaitSerifTime = 30;
    const int BIGINNER_MISSION_SHEET_NUM = 9;
    const int ReviewRank = 5;
    const int HomeMovieType = 2;

    static DatabaseManager Tables => DatabaseManager.Instance;

    public HomeVoiceDataReader VoiceDataReader { get; } = new();

    /// <summary>The line that was said last.</summary>
    public CharacterVoiceMaster? CurrentVoiceMaster { get; set; }

    public static int IdleSeconds => Tables.Setting("HOME_SERIF_WAIT_TIM", WaitSerifTime) is > 0 and var seconds ? seconds : WaitSerifTime;

    /// <summary>The cards show their moving figure in place of their picture.</summary>
    public static bool IsAnim2D
    {
        get
        {
            if (!LocalPrefs.Instance.IsExist(CardTypeKey))
                IsAnim2D = false;
            return LocalPrefs.Instance.Get<string>(CardTypeKey) == "ANIM2D";
        }
        set => LocalPrefs.Instance.Set(CardTypeKey, value ? "ANIM2D" : "CARD", autoSave: false);
    }

    public static bool HasSeenTakeoverWarning => LocalPrefs.Instance.IsExist(IsTakeOverWarningKey);

    public static void NoteTakeoverWarning() => LocalPrefs.Instance.Set(IsTakeOverWarningKey, 1);

    /// <summary>A movie with a limited run is on show.</summary>
    public static bool HasMovie =>
        Tables.MovieMasterTable.Rows.Any(static movie =>
            movie.MovieType == HomeMovieType
            && Period.Read(movie.ShowOpenAt) != null
            && Period.Read(movie.ShowCloseAt) != null
            && TimeUtility.IsWithIn(movie.ShowOpenAt, movie.ShowCloseAt)
        );

    public static bool IsCheckShowStoreReviewDialog =>
        MyStoreReview.Instance.IsShowReview
        && ProxyBase.User is { Rank: >= ReviewRank, PromoteReview: <= 0 }
        && Tables
            .MissionSheetMasterTable.Rows.Select(static sheet => sheet.Id)
            .Order()
            .SequenceEqual(
                ProxyBase
                    .Data!.MissionSheet.Values.Where(static own => own.VO.clear_num == BIGINNER_MISSION_SHEET_NUM)
                    .Select(static own => own.VO.sheet_id)
                    .Order()
            );

    /// <summary>Notes the exchanges of this visit for the menu's badge. The very first list also holds those that have ended.</summary>
    public static void CheckExchangeIds()
    {
        bool isFirst = IdPrefs.Read(ExchangeIdListKey) == null;
        IdPrefs.Write(
            ExchangeIdListKey,
            from row in Tables.ExchangeMasterTable.Rows
            where row.EndAt == "" || TimeUtility.IsEnd(row.EndAt) || (isFirst && TimeUtility.IsOpen(row.StartAt))
            select row.Id
        );
    }

    /// <summary>The voice files of a character's home lines.</summary>
    public IEnumerable<string> UpdateCharacterVoice(int cardCharacterId) =>
        VoiceDataReader
            .GetVoiceMasterList(cardCharacterId)
            .Select(static line => line.FileName)
            .Where(static file => file != "")
            .Distinct();
}
