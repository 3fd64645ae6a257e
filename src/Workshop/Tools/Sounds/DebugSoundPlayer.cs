/*
 * Steps through the table of character voice lines, shows the columns of the current row and plays
 * its voice. The state is the list and an index into it. Choose is the way to change the index:
 * the arrows, a typed id and the moment buttons all end there, and it refreshes the id field and
 * the columns. Play then uses whichever row is active. The moment buttons pick a random line of
 * the current character for a situation, select its row and play it.
 */
using System.Globalization;
using QV.Tools;

namespace QV.DebugSoundPlayer;

/// <summary>Shows one column of the chosen row.</summary>
public sealed class MasterData(string title) : SceneView
{
    readonly Label titleText = Line("Title", title, Face.Small, Tone.Muted);
    readonly Label valText = Line("Value", "", Face.Body);

    public string GetTitleType => titleText.Text;

    protected override SceneObject Build() => Group(title, titleText.At(Left, 0, 0, 270, 66), valText.At(Left, 288, 0, 1320, 66));

    public void SetData(string value) => valText.Text = value;
}

public sealed class DebugSoundPlayerView : SceneView
{
    public readonly InputField IdInputField = Input("Id", "ID", 9);
    public readonly QVButton PlayButton = Button("Play", "再生", "play", Kind.Go);
    public readonly QVButton NextButton = Button("Next", "次へ", "right");
    public readonly QVButton BackButton = Button("Previous", "前へ", "left");
    /// <summary>
    /// SetMasterData pairs these fields with its values by position, so both lists must keep the
    /// same order and length.
    /// </summary>
    public readonly MasterData[] MasterDataList =
    [
        .. new[] { "ID", "CharacterId", "PlayType", "VoiceWords", "FileName", "CueName", "CueSelecta", "CueSelectaName" }.Select(
            static title => new MasterData(title)
        ),
    ];

    /// <summary>Situations in which no screen of the game lets a character speak.</summary>
    static readonly (string Name, Func<int, VoiceDataReader> LinesOf)[] Moments =
    [
        ("タイトル", static id => new TitleVoiceDataReader(id)),
        ("ロゴ", static id => new LogoVoiceDataReader(id)),
        ("プロフィール", static id => new ProfileVoiceDataReader(id)),
        ("プレゼント", static id => new PresentBoxVoiceDataReader(id)),
    ];

    /// <summary>
    /// Keeps each button together with the function that makes the reader for a character id, so
    /// the scene can connect them in one loop.
    /// </summary>
    public readonly (QVButton Button, Func<int, VoiceDataReader> LinesOf)[] MomentButtons =
    [
        .. Moments.Select(static moment => (Button(moment.Name, moment.Name, textSize: 27), moment.LinesOf)),
    ];

    protected override SceneObject Build() =>
        Page(
            "DebugSoundPlayer",
            Across(6, [.. MomentButtons.Select(static moment => moment.Button.WithSize(234, 78))]).At(TopRight, 0, -105, 960, 78),
            Panel("Row", Down(12, [.. MasterDataList.Select(static row => row.WithSize(1620, 66))]).At(Fill, 60, 30)).At(Fill),
            Foot(
                Across(
                        18,
                        IdInputField.WithSize(270, 72),
                        BackButton.WithSize(240, 84),
                        NextButton.WithSize(240, 84),
                        PlayButton.WithSize(330, 96)
                    )
                    .Aligned(0)
            )
        );
}

/// <summary>Lists the characters' voice lines and plays any of them.</summary>
public sealed class DebugSoundPlayer(DebugSoundPlayerView view) : ToolScene("ボイス")
{
    IReadOnlyList<CharacterVoiceMaster> characterVoiceMasterList = [];
    int activeCIndex;

    /// <summary>
    /// Null if the table is empty, because index 0 then has no row.
    /// </summary>
    CharacterVoiceMaster? Active => characterVoiceMasterList.ElementAtOrDefault(activeCIndex);

    protected override async Task Initialize()
    {
        await base.Initialize();
        // The rows must be in place before Choose(0), which reads the count and shows the first
        // one.
        characterVoiceMasterList = DatabaseManager.Instance.CharacterVoiceMasterTable.Rows;
        StopSound();
        On(view.IdInputField.Ends, UpdateText);
        Choose(0);
        OnTap(view.PlayButton, Play);
        OnTap(view.NextButton, () => Choose(activeCIndex + 1));
        OnTap(view.BackButton, () => Choose(activeCIndex - 1));
        // Active is read at the time of the tap, so the line belongs to the character who is
        // selected then. Without a row, the id 0 is used.
        foreach (var (button, linesOf) in view.MomentButtons)
            OnTap(button, () => Say(linesOf(Active?.CharacterId ?? 0).GetRandomValue()));
    }

    /// <summary>After the last line comes the first.</summary>
    void Choose(int index)
    {
        int count = characterVoiceMasterList.Count;
        // Adding count keeps the step back from the first row positive: with 5 rows, -1 gives 4 %
        // 5 = 4, and 5 gives 10 % 5 = 0. An empty table keeps index 0 and avoids a division by
        // zero.
        activeCIndex = count == 0 ? 0 : (index + count) % count;
        // Written silently, so that the change doesn't come back through UpdateText.
        view.IdInputField.SetSilently($"{Active?.Id}");
        SetMasterData(Active);
    }

    void UpdateText(string text)
    {
        // Invalid input only gives a message, and the chosen row stays. If no id matches,
        // FirstOrDefault returns a default pair with index 0; the test for a non-null Item tells
        // it apart from a match in the first row.
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id))
            Refuse("入力された文字が数字に変換できません");
        else if (characterVoiceMasterList.Index().FirstOrDefault(line => line.Item.Id == id) is not { Item: not null } found)
            Refuse("入力されたIDがMasterに存在しません。");
        else
            Choose(found.Index);
    }

    static void Refuse(string reason)
    {
        App.Current.Log.Error(reason);
        Toasts.Show(reason, "info");
    }

    void SetMasterData(CharacterVoiceMaster? row)
    {
        if (row == null)
        {
            Refuse("指定されたMasterが不正です");
            return;
        }
        // Same order as the titles in MasterDataList. Line breaks in the words become spaces,
        // because each field is a single row.
        string?[] values =
        [
            $"{row.Id}",
            $"{row.CharacterId}",
            row.PlayType,
            row.VoiceWords?.Replace('\n', ' '),
            row.FileName,
            row.CueName,
            row.CueSelecta,
            row.CueSelectaName,
        ];
        // Zip stops at the end of the shorter list. Null columns are shown as empty, which also
        // clears the previous row's text.
        foreach (var (field, value) in view.MasterDataList.Zip(values))
            field.SetData(value ?? "");
    }

    void Say(CharacterVoiceMaster? line)
    {
        if (line == null)
        {
            Refuse("この選手のセリフはありません");
            return;
        }
        // Play takes no argument and uses the active row, so the line is first selected by its id.
        // That also shows its columns.
        UpdateText($"{line.Id}");
        Play();
    }

    void Play()
    {
        // Stops the previous sound first, so that quick taps don't play lines over each other.
        StopSound();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(Active);
    }

    void StopSound()
    {
        SoundPlayer.StopBgm();
        SoundPlayer.StopSe();
        SoundPlayer.StopVoice();
    }
}
