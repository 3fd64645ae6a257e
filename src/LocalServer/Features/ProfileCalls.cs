/*
 * Checks and stores what the player enters for the profile and the profile card. Edit treats a
 * missing optional value as unchanged, while the card handlers overwrite their values with those
 * of the request. EditCard, EditDesign and EditComment each write their own part of the same
 * UProfileCardVO row and count towards the profile mission, which Edit does not. Values out of
 * range are refused by throwing, with Flag, CheckSlot and PlayerTexts.Check doing the shared
 * checks.
 */
using System.Globalization;

namespace QV.LocalServer;

/// <summary>The player's profile, and the card that shows it to others.</summary>
static class ProfileCalls
{
    const int LongestName = 12;
    /// <summary>
    /// Limits both the profile message and the comment on the card.
    /// </summary>
    const int LongestMessage = 40;
    const int Slots = 5;
    /// <summary>
    /// Layout types run from 0 to 3, so the number itself is already out of range.
    /// </summary>
    const int Layouts = 4;
    const int MostScale = 1000;
    /// <summary>
    /// The greatest distance from 0 on either axis, in both directions.
    /// </summary>
    const int FarthestPlace = 100_000;

    public static void Register(Rules rules)
    {
        rules.Add<ProfileEditRequestVO>("profile/edit", Edit);
        rules.Add<ProfileCardProfileEditRequestVO>("profilecard/profile/edit", EditCard);
        rules.Add<ProfileCardDesignEditRequestVO>("profilecard/design/edit", EditDesign);
        rules.Add<ProfileCardCommentEditRequestVO>("profilecard/comment/edit", EditComment);
    }

    /// <summary>
    /// Switches are stored as whole numbers, so any value but 0 and 1 has to be stopped here.
    /// </summary>
    static int Flag(int value) => value is 0 or 1 ? value : throw new Refusal(Code.BadRequest, "設定できない値です");

    static void Edit(Visit visit, ProfileEditRequestVO request)
    {
        var user = visit.User;
        user.name = PlayerTexts.Check(request.name, LongestName);
        // A missing message keeps the present one, while an empty message is allowed and clears
        // it.
        user.message = PlayerTexts.Check(request.message ?? user.message ?? "", LongestMessage, mayBeEmpty: true);
        if (request.favorite_character_id is { } favorite)
        {
            // Any listed character can be chosen, even if the player has no card of him.
            if (favorite > 0 && visit.Master.CharacterMasterTable.FindById(favorite) is not { IsShow: 1 })
                throw new Refusal(Code.NotAllowed, "お気に入りにできない選手です");
            // 0 or a negative id skips the check above and is stored as 0, which means no
            // favorite.
            user.favorite_character_id = Math.Max(0, favorite);
        }
        var setting = visit.Rows<UProfileSettingVO>()[0];
        // Each switch that is missing from the request falls back to its stored value, and even
        // that passes through Flag again.
        setting.is_show_rank = Flag(request.is_show_rank ?? setting.is_show_rank);
        setting.is_show_manager_id = Flag(request.is_show_manager_id ?? setting.is_show_manager_id);
        setting.is_show_birthday = Flag(request.is_show_birthday ?? setting.is_show_birthday);
        setting.is_show_last_login_at = Flag(request.is_show_last_login_at ?? setting.is_show_last_login_at);
        setting.is_show_friend_request = Flag(request.is_show_friend_request ?? setting.is_show_friend_request);
        setting.is_show_profile_card = Flag(request.is_show_profile_card ?? setting.is_show_profile_card);
        // A month without a day, or a day without a month, leaves the birthday as it is.
        if (request.month is { } month && request.day is { } day)
            SetBirthday(visit, month, day);
    }

    /// <summary>0 for both removes the birthday.</summary>
    static void SetBirthday(Visit visit, int month, int day)
    {
        // Checked against a leap year, which has every possible day.
        bool hasBirthday = month is >= 1 and <= 12 && day >= 1 && day <= DateTime.DaysInMonth(2024, month);
        // February 29 passes and February 30 is refused. The month is tested first because
        // DaysInMonth throws for a month outside 1 to 12.
        if (!hasBirthday && (month != 0 || day != 0))
            throw new Refusal(Code.BadRequest, "誕生日を確かめてください");
        string birthday = hasBirthday ? $"{month}/{day}" : "";
        // Compared before the new value is stored, so that saving the same birthday again does not
        // congratulate the player once more.
        bool isNewBirthday = birthday != visit.User.prof_birthday;
        visit.User.prof_birthday = birthday;
        // The birthday messages come at the start of a day, which is over.
        if (isNewBirthday && visit.IsBirthday())
            visit.Congratulate();
    }

    static void EditCard(Visit visit, ProfileCardProfileEditRequestVO request)
    {
        var card = visit.Rows<UProfileCardVO>()[0];
        card.profile_layout_type = request.layout_type is >= 0 and < Layouts
            ? request.layout_type
            : throw new Refusal(Code.BadRequest, "設定できない値です");
        card.is_show_rank = Flag(request.is_show_rank);
        card.is_show_class_id = Flag(request.is_show_class_id);
        card.is_show_comment = Flag(request.is_show_comment);
        card.is_show_manager_id = Flag(request.is_show_manager_id);
        card.is_show_title = Flag(request.is_show_title);
        card.is_show_character = Flag(request.is_show_character);
        visit.Count(MissionAction.Profile);
    }

    static void EditDesign(Visit visit, ProfileCardDesignEditRequestVO request)
    {
        // A background of 0 means none and needs no ownership. The number of slots is checked here
        // because the assignments below read exactly five entries.
        if (
            request.cards.Length != Slots
            || (
                request.background_id != 0
                && (visit.KindOf(request.background_id) != ItemKind.ProfileBackground || visit.Held(request.background_id) < 1)
            )
        )
            throw new Refusal(Code.NotAllowed, "持っていない背景です");
        // All slots are checked before the card is touched, so a bad last slot does not leave the
        // first ones changed.
        foreach (var slot in request.cards)
            CheckSlot(visit, slot);
        var card = visit.Rows<UProfileCardVO>()[0];
        card.background_id = request.background_id;
        card.is_show_profile = Flag(request.is_show_profile);
        (card.card_id_1, card.is_show_bg_1, card.pos_x_1, card.pos_y_1, card.scale_1, card.image_type_1) = Row(request.cards[0]);
        (card.card_id_2, card.is_show_bg_2, card.pos_x_2, card.pos_y_2, card.scale_2, card.image_type_2) = Row(request.cards[1]);
        (card.card_id_3, card.is_show_bg_3, card.pos_x_3, card.pos_y_3, card.scale_3, card.image_type_3) = Row(request.cards[2]);
        (card.card_id_4, card.is_show_bg_4, card.pos_x_4, card.pos_y_4, card.scale_4, card.image_type_4) = Row(request.cards[3]);
        (card.card_id_5, card.is_show_bg_5, card.pos_x_5, card.pos_y_5, card.scale_5, card.image_type_5) = Row(request.cards[4]);
        visit.Count(MissionAction.Profile);
    }

    /// <summary>
    /// The order of the values must match the order of the columns in EditDesign. Several
    /// neighbours have the same type, so a swap would compile without a warning.
    /// </summary>
    static (int CardId, int IsShowBg, string X, string Y, int Scale, int ImageType) Row(DesignCardInfo slot) =>
        (slot.card_id, slot.is_show_bg ? 1 : 0, slot.pos_x, slot.pos_y, slot.scale, slot.image_type ? 1 : 0);

    static void CheckSlot(Visit visit, DesignCardInfo slot)
    {
        // Positions arrive and are stored as text, so they are parsed only for this check. The
        // cast to long is needed because Math.Abs throws for the smallest int.
        static bool IsPlace(string text) =>
            int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int place)
            && Math.Abs((long)place) <= FarthestPlace;
        if (!IsPlace(slot.pos_x) || !IsPlace(slot.pos_y) || slot.scale is < 0 or > MostScale)
            throw new Refusal(Code.BadRequest, "カードの位置を確かめてください");
        // 0 leaves the slot empty. Otherwise the card is looked up among the player's own, and the
        // result is not used.
        if (slot.card_id != 0)
            visit.OwnedCard(slot.card_id);
    }

    static void EditComment(Visit visit, ProfileCardCommentEditRequestVO request)
    {
        visit.Rows<UProfileCardVO>()[0].comment = PlayerTexts.Check(request.comment, LongestMessage, mayBeEmpty: true);
        visit.Count(MissionAction.Profile);
    }
}
