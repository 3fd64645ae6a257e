/*
 * Supplies shared colours as properties that build a new value on each read, from hex codes, from
 * components of 0 to 255 or from floats of 0 to 1. The two ConvertColor overloads do the
 * conversion, and From passes Skia colours through the numeric one. Several names are aliases, so
 * a change to NAVY or RED also changes the texts and tabs that return it.
 */
using Art.Interface;
using SkiaSharp;

namespace QV;

public static partial class QVConstants
{
    /// <summary>Colours that several screens share.</summary>
    public static class Colors
    {
        /// <summary>
        /// The f suffix matters: 1 / 255 in integers would be 0 and turn every converted colour
        /// into transparent black.
        /// </summary>
        public const float divisor = 1 / 255f;

        public static Color WHITE => Color.White;
        public static Color BLACK => new(0, 0, 0);
        /// <summary>
        /// The alpha of 110 becomes 110 / 255, about 0.43.
        /// </summary>
        public static Color MASK_WHITE => ConvertColor(255, 255, 255, 110);
        public static Color HALF_GRAY => ConvertColor(128, 128, 128, 255);
        public static Color NAVY => ConvertColor("#002864");
        public static Color RED => ConvertColor("#F20000");
        public static Color GRAY => From(Look.Colors.Off);
        public static Color NORMAL_TEXT_COLOR => NAVY;
        /// <summary>
        /// These components are already on the 0 to 1 scale and must not go through ConvertColor.
        /// </summary>
        public static Color BUTTON_GREY_COLOR => new(0.73f, 0.73f, 0.73f);
        public static Color ITEM_LIST_TAB_TEXT_COLOR => NAVY;
        public static Color SETTINGS_TAB_TEXT_DEFAULT_COLOR => ConvertColor("#1B2959");
        public static Color SCOUT_NAVY => NAVY;
        public static Color SCOUT_WHITE_HALF_ALPHA => new(1, 1, 1, 0.5f);
        /// <summary>
        /// Alpha is 0 here, so this white is fully transparent.
        /// </summary>
        public static Color SCOUT_WHITE_FULL_ALPHA => new(1, 1, 1, 0);
        public static Color WIN_TEXT_COLOR => RED;
        public static Color LOSE_TEXT_COLOR => ConvertColor("#57C4FF");
        public static Color DRAW_TEXT_COLOR => ConvertColor("#3E5093");
        public static Color CARD_STATUS_PARAM => ConvertColor("#1E4176");
        public static Color SCORE_BG_WHITE => ConvertColor("#ECECEC");
        public static Color SCORE_BG_GRAY => ConvertColor("#DEDEDE");
        public static Color ID_SEARCH_ERROR_COLOR => ConvertColor("#F54382");

        /// <summary>All four components range from 0 to 255.</summary>
        public static Color ConvertColor(int r, int g, int b, float a) => new(r * divisor, g * divisor, b * divisor, a * divisor);

        /// <summary>White if the text is not a colour code.</summary>
        public static Color ConvertColor(string htmlColor) => Color.TryParse(htmlColor, out var color) ? color : WHITE;

        static Color From(SKColor color) => ConvertColor(color.Red, color.Green, color.Blue, color.Alpha);
    }
}
