/*
 * Gathers the numbered columns of a profile card row into a new list, in the order of the places.
 * Place converts the raw values of one place and also serves the cards of friends, so a change in
 * it affects both.
 */
namespace QV.Proxy;

public sealed partial class UProfileCardDO
{
    /// <summary>The cards at the five places of the profile card, including empty places.</summary>
    public List<DesignCardInfo> GetDesignCardInfoList =>
        [
            Place(VO.card_id_1, VO.is_show_bg_1, VO.image_type_1, VO.pos_x_1, VO.pos_y_1, VO.scale_1),
            Place(VO.card_id_2, VO.is_show_bg_2, VO.image_type_2, VO.pos_x_2, VO.pos_y_2, VO.scale_2),
            Place(VO.card_id_3, VO.is_show_bg_3, VO.image_type_3, VO.pos_x_3, VO.pos_y_3, VO.scale_3),
            Place(VO.card_id_4, VO.is_show_bg_4, VO.image_type_4, VO.pos_x_4, VO.pos_y_4, VO.scale_4),
            Place(VO.card_id_5, VO.is_show_bg_5, VO.image_type_5, VO.pos_x_5, VO.pos_y_5, VO.scale_5),
        ];

    /// <summary>
    /// Flags count as set only for 1. A missing position becomes "0", so the text fields are never
    /// null, while card id and scale pass unchanged.
    /// </summary>
    internal static DesignCardInfo Place(int card, int showsGround, int isFirstArt, string? x, string? y, int scale) =>
        new()
        {
            card_id = card,
            is_show_bg = showsGround == 1,
            image_type = isFirstArt == 1,
            pos_x = string.IsNullOrEmpty(x) ? "0" : x,
            pos_y = string.IsNullOrEmpty(y) ? "0" : y,
            scale = scale,
        };
}
