/*
 * Adds calculated members to records that come straight from the server, so that they can be used
 * without a row object. A league card gets its power, a design card its position and scale as
 * fractions, and a friend's card its list of design cards. Nothing is stored, so each use
 * calculates from the current fields.
 */
using System.Globalization;

namespace QV.Proxy;

/// <summary>Additional members of records in the form in which the server sends them.</summary>
public static class WireRowMembers
{
    /// <summary>
    /// The share is a percentage and the result is rounded up: a MentalShare of 50 and a
    /// status_mental of 101 give 50.5, so 51.
    /// </summary>
    extension(LeagueCardInfoVO card)
    {
        /// <summary>The part of mental strength that counts for the power.</summary>
        public int CorrectMental => (int)MathF.Ceiling(DatabaseManager.Instance.MentalShare * card.status_mental / 100f);

        public int Power => card.status_offense + card.status_defense + card.status_physical + card.CorrectMental;
    }

    extension(DesignCardInfo card)
    {
        public float PosX => Units(card.pos_x);
        public float PosY => Units(card.pos_y);
        // The scale is a percentage: 150 gives 1.5.
        public float Scale => card.scale * 0.01f;
    }

    /// <summary>
    /// Goes through the same Place as the player's own card, so both lists treat flags and missing
    /// positions alike.
    /// </summary>
    extension(FriendProfileCard design)
    {
        /// <inheritdoc cref="UProfileCardDO.GetDesignCardInfoList"/>
        public List<DesignCardInfo> GetDesignCardInfoList() =>
            [
                UProfileCardDO.Place(
                    design.card_id_1,
                    design.is_show_bg_1,
                    design.image_type1,
                    design.pos_x_1,
                    design.pos_y_1,
                    design.scale_1
                ),
                UProfileCardDO.Place(
                    design.card_id_2,
                    design.is_show_bg_2,
                    design.image_type2,
                    design.pos_x_2,
                    design.pos_y_2,
                    design.scale_2
                ),
                UProfileCardDO.Place(
                    design.card_id_3,
                    design.is_show_bg_3,
                    design.image_type3,
                    design.pos_x_3,
                    design.pos_y_3,
                    design.scale_3
                ),
                UProfileCardDO.Place(
                    design.card_id_4,
                    design.is_show_bg_4,
                    design.image_type4,
                    design.pos_x_4,
                    design.pos_y_4,
                    design.scale_4
                ),
                UProfileCardDO.Place(
                    design.card_id_5,
                    design.is_show_bg_5,
                    design.image_type5,
                    design.pos_x_5,
                    design.pos_y_5,
                    design.scale_5
                ),
            ];
    }

    /// <summary>
    /// Reads whole hundredths: "150" gives 1.5 and "-25" gives -0.25. Text that is not a whole
    /// number, such as "1.5", gives 0 and no exception.
    /// </summary>
    static float Units(string hundredths) => int.TryParse(hundredths, CultureInfo.InvariantCulture, out int value) ? value * 0.01f : 0;
}
