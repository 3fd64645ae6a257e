/*
 * Gathers text lines into a pending message and puts finished messages, pictures and comic icons
 * into one list. Call Read for each line in order, with the line after it, and then Finish, which
 * closes the last message. The pending text, the speaker and the graphics defined so far carry
 * over between calls, so a reader serves one script. PassChatTextConverter drives it and may add
 * macros between calls.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace QV.PassChat;

/// <summary>Turns the lines of one chat script into bubbles. A command word counts wherever it stands in its line.</summary>
/// <param name="characterOf">The id of a speaker's key.</param>
public sealed partial class ChatScriptReader(IReadOnlyDictionary<string, string> macros, Func<string, int> characterOf)
{
    const string PATHCHAT_NAME = "passChatName";
    const string TWO_GRAPHIC_SHOW = "2dShow";
    const string TWO_GRAPHIC_ID = "2d";
    const string COMIC_ICON_PARTICLE = "ComicIconParticle";
    const string CUT_PARTICLE_PATH = "path=Particle/ADV/";
    const string ComicIconPath = "Image/ADV/Manpu/adv_";
    const string CHECK_ID_COMMAND = "id";
    const string CHECK_PATH_COMMAND = "path";
    const string STILL_ID_COMMAND = "still";

    sealed record TwoGraphicParam(string Path = "", Vector2 StillSize = default, int PassChatImageType = 0);

    readonly List<PassChatAdvCellData> bubbles = [];
    readonly Dictionary<string, TwoGraphicParam> twoGraphicDictionary = [];
    string pendingText = "";
    string speaker = "";

    /// <summary>
    /// Built anew at each use from the current speaker, so it has to be read before the speaker is
    /// cleared.
    /// </summary>
    PassChatAdvCellData Bubble => new() { CharaId = characterOf(speaker), IsNoUseCharInfo = speaker == "" };

    public static bool IsSerachCommand(string text, string target) => text.Contains(target, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Needs a character after the slashes: a bare "//" is not a comment and is read as text.
    /// </summary>
    public static bool IsCheckComment(string text) => text is ['/', '/', _, ..];

    /// <summary>
    /// True for text: a bracket at either end is enough to make the line a command. The line must
    /// not be empty, which Read rules out first.
    /// </summary>
    static bool IsCheckSquarebracket(string text) => text[0] != '[' && text[^1] != ']';

    /// <param name="next">The following line; null after the last.</param>
    public void Read(string line, string? next)
    {
        if (line == "" || IsCheckComment(line))
        {
            CheckSelectedDescription();
            return;
        }
        // The line has to equal the macro's key exactly. The body is searched for picture commands
        // only, so a speaker or text in it has no effect.
        if (macros.TryGetValue(line, out string? body))
            ReadPictures(body);
        ReadPictures(line);
        if (IsSerachCommand(line, PATHCHAT_NAME))
            SetPathChatName(line);
        if (!IsCheckSquarebracket(line))
            return;
        pendingText += line + "\n";
        // A next line without letters, such as an empty one or "12:30", ends the message now.
        // Otherwise it stays open, and the next text line joins it.
        if (next != null && !Letter().IsMatch(next))
            CheckSelectedDescription();
    }

    public IReadOnlyList<PassChatAdvCellData> Finish()
    {
        CheckSelectedDescription();
        return bubbles;
    }

    void ReadPictures(string line)
    {
        // A "2dShow" line contains "2d" as well, so it is registered here before it is shown. That
        // order lets SetTwoGraphicShow find an id that no earlier line defined.
        if (IsSerachCommand(line, TWO_GRAPHIC_ID))
            SetTwoGraphicIdAndPath(line);
        if (IsSerachCommand(line, TWO_GRAPHIC_SHOW))
            SetTwoGraphicShow(line);
        if (IsSerachCommand(line, COMIC_ICON_PARTICLE))
            SetManpuParticleIconPath(line);
    }

    void SetTwoGraphicIdAndPath(string line)
    {
        string id = "";
        var graphic = new TwoGraphicParam();
        foreach (var (token, value) in Tokens(line))
        {
            if (IsSerachCommand(token, CHECK_ID_COMMAND))
                id = value;
            if (IsSerachCommand(token, CHECK_PATH_COMMAND))
                graphic = graphic with { Path = value };
            if (token.Contains("passChatStillSize") && value.Split(',') is [var x, var y, ..])
                graphic = graphic with { StillSize = new(Number(x), Number(y)) };
            if (token.Contains("passChatType"))
                graphic = graphic with { PassChatImageType = int.Parse(value, CultureInfo.InvariantCulture) };
        }
        // The first definition of an id wins, so a later show line does not replace its path and
        // size.
        twoGraphicDictionary.TryAdd(id, graphic);

        // The invariant culture reads "1.5" alike under every locale. A malformed number throws,
        // and TryReadTextFile reports the script as malformed.
        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    void SetTwoGraphicShow(string line)
    {
        // Puts the waiting text before the picture. This also clears the speaker, so a picture
        // that follows a message has none unless a name line comes between.
        CheckSelectedDescription();
        string id = "";
        string? stillId = null;
        foreach (var (token, value) in Tokens(line))
            if (IsSerachCommand(token, CHECK_ID_COMMAND))
                id = value;
            else if (token.Contains(STILL_ID_COMMAND))
                stillId = value;
        var graphic = twoGraphicDictionary[id];
        // An unknown still id gives no still picture instead of failing.
        var still = stillId == null ? null : twoGraphicDictionary.GetValueOrDefault(stillId);
        bubbles.Add(
            Bubble with
            {
                PictureResourcesPath = AssetDataLoad.GetStoryPassChatImagePath(graphic.Path),
                PictureType = graphic.PassChatImageType,
                PictureSize = graphic.StillSize,
                StillResourcesPath = still == null ? null : AssetDataLoad.GetStoryPassChatImagePath(still.Path),
                StillSize = still?.StillSize ?? default,
            }
        );
    }

    /// <summary>Adds the bubble of a comic icon. It comes before the pending message, which an icon does not close.</summary>
    void SetManpuParticleIconPath(string line)
    {
        string path = "";
        // "path=Particle/ADV/heart_02_x" becomes "Image/ADV/Manpu/adv_heart_02": parts after the
        // second are dropped. Without a fitting token the path stays empty.
        foreach (var (token, _) in Tokens(line))
            if (IsSerachCommand(token, CHECK_PATH_COMMAND) && token.Replace(CUT_PARTICLE_PATH, "").Split('_') is [var kind, var number, ..])
                path = $"{ComicIconPath}{kind}_{number}";
        bubbles.Add(Bubble with { PictureResourcesPath = path });
    }

    void SetPathChatName(string line)
    {
        // Text that waits without a speaker stays open and goes to the new one.
        if (speaker != "")
            CheckSelectedDescription();
        speaker = Tokens(line).LastOrDefault(static pair => IsSerachCommand(pair.Token, CHECK_ID_COMMAND)).Value ?? "";
    }

    /// <summary>Closes the pending message. A speaker's line holds for one message only.</summary>
    void CheckSelectedDescription()
    {
        if (pendingText == "")
            return;
        bubbles.Add(Bubble with { Message = pendingText.Replace("{", "").Replace("}", ""), PictureResourcesPath = "" });
        pendingText = "";
        speaker = "";
    }

    /// <summary>
    /// "[2d id=a path=b]" yields ("id=a", "a") and ("path=b", "b"). Words without "=" are dropped,
    /// and a value ends at a second "=".
    /// </summary>
    static IEnumerable<(string Token, string Value)> Tokens(string line) =>
        from token in line.Replace("[", "").Replace("]", "").Split(' ')
        where token.Contains('=')
        select (token, token.Split('=')[1]);

    [GeneratedRegex(@"[\p{IsHiragana}\p{IsKatakana}\p{IsCJKUnifiedIdeographs}\p{Ll}|\p{Lu})]+")]
    private static partial Regex Letter();
}
