namespace QV.CardDeck;

/// <summary>Text keys, limits and colours of the deck screens.</summary>
public static class CardDeckMessage
{
    /// <summary>The text table spells this key with an L.</summary>
    public const string CARD_DECK_RETURN_BUTTON = "CARD_DECL_RETURN_BUTTON";

    public const string CARD_DECK_OK_BUTTON = "CARD_DECK_OK_BUTTON";
    public const string CARD_DECK_DONE_BUTTON = "CARD_DECK_DONE_BUTTON";
    public const string CARD_DECK_WARNING_DIALOG_TITLE = "CARD_DECK_WARNING_DIALOG_TITLE";
    public const string CARD_DECK_WARNING_DIALOG_BODY = "CARD_DECK_WARNING_DIALOG_BODY";
    public const string CARD_DECK_WARNING_DIALOG_BUTTON = "CARD_DECK_WARNING_DIALOG_BUTTON";
    public const string CAPTAIN_SKILL_EFFECT = "CAPTAIN_SKILL_EFFECT";
    public const string CAPTAIN_SKILL_TITLE = "CAPTAIN_SKILL_TITLE";

    public const int DECK_PAGE_MIN_PAGE = 1;
    public const int DECK_PAGE_MAX_PAGE = 5;
    public const int DECK_MAX_MAIN_CARD = 5;
    public const int DECK_MAX_SUB_CARD = 5;

    /// <summary>The colours of leading zeros.</summary>
    public const string PARAM_ZERO_COLOR_CODE = "#CECECE";
    public const string PARAM_ZERO_ALL_VALUE_COLOR_CODE = "#3A4F89";
    public const string PARAM_COLOR_COD_WHITE = "#FFFFFF";
}
