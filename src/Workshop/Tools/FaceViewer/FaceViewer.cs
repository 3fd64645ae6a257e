/*
 * Shows a character's 3D head and lets a developer play one of that character's voice lines on it.
 * Initialize ties the camera sliders to FaceUpDebugController, then reads the characters and fills
 * the lists. A change of character or scene makes SetPlayVoiceList rebuild voiceList, whose order
 * the line list shares. Play first makes sure that the chosen character's head is loaded, and only
 * then starts the sound, the lips and the expression, because the last two need the current head.
 */
using System.Globalization;
using QV.AssetBundle;
using QV.Chara;
using QV.CutScene;
using QV.Match;
using QV.Match.Loader;
using static QV.QVConstants.App.VoiceSerif;

namespace QV.Tools;

/// <summary>The controls: the lists at the right of the head, and the camera position below it.</summary>
public sealed class FaceViewerView : SceneView
{
    public readonly DropDown CharacterSelect = DropDown("CharacterSelect");
    public readonly DropDown PlayTypeSelect = DropDown("PlayTypeSelect");
    public readonly DropDown VoiceSelect = DropDown("VoiceSelect");
    public readonly QVButton PlayButton = Button("Play", "再生", kind: Kind.Go);
    public readonly Label Words = Label("Words", "", Face.Talk);
    /// <summary>
    /// The numbers are the start value, the minimum and the maximum. Initialize replaces the start
    /// values of all four sliders with those kept in FaceUpDebugController.
    /// </summary>
    public readonly Slider RotationX = Slider("RotationX", 0, -45, 45);
    public readonly Slider RotationY = Slider("RotationY", 0, -90, 90);
    public readonly Slider Distance = Slider("Distance", 1.7f, 0.6f, 3);
    public readonly Slider Offset = Slider("Offset", 0, -0.3f, 0.3f);

    protected override SceneObject Build() =>
        Group(
            "FaceViewer",
            Band("Title", "フェイスビューアー", indent: 90).At(TopLeft, -51, 21, h: 90),
            Panel(
                    "Panel",
                    Row("選手", CharacterSelect, 48),
                    Row("場面", PlayTypeSelect, 174),
                    Row("セリフ", VoiceSelect, 300),
                    PlayButton.At(Top, 0, 438, 360, 96),
                    Words.At(Top, 0, 564, 600, 150)
                )
                .At(Right, 60, -24, 720, 744),
            Panel("Camera", Knob("上下", RotationX, 0), Knob("左右", RotationY, 1), Knob("距離", Distance, 2), Knob("高さ", Offset, 3))
                .At(BottomLeft, 60, 42, 960, 150)
        );

    /// <summary>
    /// Columns are 228 apart and 204 wide, which leaves gaps of 24. Column 3 starts at 36 + 3 * 228
    /// = 720 and ends at 924, inside the panel's 960.
    /// </summary>
    static SceneObject Knob(string name, Slider slider, int column) =>
        Group(name, Line("Name", name, Face.Small, Tone.Muted).At(Top, 0, 0, 186, 36), slider.At(Bottom, 0, 0, 186, 48))
            .At(Left, 36 + column * 228, 0, 204, 102);

    /// <summary>
    /// The name (36) and the list (72) fill 108 of the height of 111. Build places the rows 126
    /// apart, so 15 stay free between them.
    /// </summary>
    static SceneObject Row(string name, DropDown choice, float y) =>
        Group(name, Line("Name", name, Face.Small, Tone.Muted).At(TopLeft, 0, 0, 300, 36), choice.At(Bottom, 0, 0, 600, 72))
            .At(Top, 0, y, 600, 111);
}

/// <summary>For developers: a character says a line from a match, with moving lips and the matching face.</summary>
public sealed class FaceViewer(FaceViewerView view) : QVSceneBase
{
    /// <summary>
    /// Inclusive: Initialize offers the characters with ids 1 to 29.
    /// </summary>
    const int LastCharacter = 29;

    /// <summary>The head is moved aside, because the panel takes a part of the window.</summary>
    const float HeadAside = 0.2f;
    /// <summary>
    /// The point that the camera is aimed at whenever a slider moves.
    /// </summary>
    static readonly Vector3 Head = new(0, 1.1f, 0);

    /// <summary>The camera's offset by body size, so that characters of all sizes look into it.</summary>
    static readonly float[] headRootHeight = [-0.4f, -0.5f, -0.6f, -0.7f];

    /// <summary>
    /// The order is that of the choices in PlayTypeSelect, whose index is used to look up the entry
    /// here. Each entry also needs a name in playTypeDictionary, which gives both the shown text
    /// and the value to filter by.
    /// </summary>
    static readonly PlayType[] PlayTypes =
    [
        PlayType.MatchIntro,
        PlayType.MatchIntroReply,
        PlayType.MatchDribbleOffense,
        PlayType.MatchDribbleDefense,
        PlayType.MatchShoot,
        PlayType.MatchSave,
        PlayType.MatchPassPasser,
        PlayType.MatchPassReceiver,
        PlayType.MatchPassDefense,
        PlayType.MatchInstruction,
        PlayType.MatchBeforeCheer,
        PlayType.HighTouch,
        PlayType.MatchGoal,
        PlayType.MatchResult,
    ];

    readonly RuntimeModelResourceLoader loader = new();
    readonly SceneObject headRoot = new("HeadRoot");
    readonly SpeakerLips lips = new();
    /// <summary>
    /// Holds the lines in the order of the choices in VoiceSelect, so that the chosen index fits
    /// both.
    /// </summary>
    readonly List<CharacterVoiceMaster> voiceList = [];
    CharacterMaster[] characters = [];
    /// <summary>
    /// The id of the character whose head is shown, or 0 if there is none. The offered ids start at
    /// 1, so 0 never equals a chosen character.
    /// </summary>
    int nowPlayCharaId;

    /// <summary>
    /// Null before the first head is loaded, and again after a load that gave no template.
    /// </summary>
    public CharaHead? NowPlayHead { get; private set; }

    /// <summary>
    /// Needs a filled characters array, since the chosen index is used without a check.
    /// </summary>
    CharacterMaster Character => characters[view.CharacterSelect.Chosen];

    protected override async Task Initialize()
    {
        await AssetManager.Instance.WaitForInitialize();
        loader.Initialize(SceneAssetManager!);
        Object.Add(lips);
        var eye = new SceneObject("Camera", new Camera3D { Background = Color.Parse("#C5D8EE"), FieldOfView = 22 });
        Object.Scene!.Add(eye);
        Object.Scene.Add(headRoot);
        var close = FaceUpDebugController.Instance;
        Bind(view.RotationX, close.CameraRotationX, value => close.CameraRotationX = value);
        Bind(view.RotationY, close.CameraRotationY, value => close.CameraRotationY = value);
        Bind(view.Distance, close.DistanceFromHead, value => close.DistanceFromHead = value);
        Bind(view.Offset, close.OffsetY, value => close.OffsetY = value);
        // The array keeps the order in which the names are offered, because Character finds its
        // row by the chosen index.
        characters = [.. DatabaseManager.Instance.CharacterMasterTable.All.Where(static row => row.Id is >= 1 and <= LastCharacter)];
        view.CharacterSelect.Offer([.. characters.Select(static character => character.FullName)]);
        // The handlers are attached once characters is filled, since SetPlayVoiceList reads
        // Character.
        On(view.CharacterSelect.Changes, _ => SetPlayVoiceList());
        On(view.PlayTypeSelect.Changes, _ => SetPlayVoiceList());
        // An index without a line, as when the scene has none for this character, clears the
        // words.
        On(view.VoiceSelect.Changes, index => view.Words.Text = voiceList.ElementAtOrDefault(index)?.VoiceWords ?? "");
        view.PlayTypeSelect.Offer([.. PlayTypes.Select(static type => playTypeDictionary[type])]);
        OnTap(view.PlayButton, Play);
        // The fade is not awaited, so the first head loads while the scene appears.
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        await LoadHeadTemplate();

        // Puts the kept value in the slider before listening to it. Each later value is first
        // written back and then applied by Aim, which therefore works with the new number.
        void Bind(Slider slider, float kept, Action<float> keep)
        {
            slider.Value = kept;
            On(
                slider.Values,
                value =>
                {
                    keep(value);
                    close.Aim(eye.Transform, Head, HeadAside);
                }
            );
        }
    }

    void SetPlayVoiceList()
    {
        string playType = playTypeDictionary[PlayTypes[view.PlayTypeSelect.Chosen]];
        voiceList.Clear();
        voiceList.AddRange(
            DatabaseManager
                .Instance.CharacterVoiceMasterTable.FindByCharacterId(Character.Id)
                .Where(line => line.PlayType.Equals(playType, StringComparison.OrdinalIgnoreCase))
        );
        // Offered only after voiceList is refilled, so that a handler that runs on the change
        // finds the new lines.
        view.VoiceSelect.Offer([.. voiceList.Select(static line => $"{line.Id}")]);
    }

    async Task Play()
    {
        await LoadHeadTemplate();
        await PlayVoiceAndFace();
    }

    /// <summary>Loads the head, unless the character is the same as before.</summary>
    async Task LoadHeadTemplate()
    {
        // Taken once, because the choice may change during the await below and the template must
        // match the id.
        var character = Character;
        if (character.Id == nowPlayCharaId)
            return;
        var template = await loader.LoadHeadModelAsync(AssetDataLoad.GetCharacterHeadTemplatesPath(character.Id));
        // The scene may have ended during the load. The exception leaves the method before it
        // touches any scene object.
        Lifetime.ThrowIfCancellationRequested();
        // Remove the old head only now, because it may still have been loading when this one was requested.
        NowPlayHead?.Object.Destroy();
        NowPlayHead = null;
        // Reset before the template is checked, so that after a load without a result the next
        // Play tries again.
        nowPlayCharaId = 0;
        if (template == null)
            return;
        NowPlayHead = template.Make<CharaHead>(headRoot);
        NowPlayHead.SetCharacterId(character.Id);
        // Keeps only the ASCII digits of the code: "A2" would give 2 and the height -0.5. A code
        // without digits can't be parsed and gives 0.
        int size = int.TryParse(string.Concat(character.SizeCode.Where(char.IsAsciiDigit)), out int digits) ? digits : 0;
        // Sizes 1 to 4 have a height. With any other size the root stays where the previous
        // character left it.
        if (size >= 1 && size <= headRootHeight.Length)
            headRoot.Transform.LocalPosition = headRoot.Transform.LocalPosition with { Y = headRootHeight[size - 1] };
        // Set last, so that an exception while the head is set up doesn't mark it as loaded.
        nowPlayCharaId = character.Id;
    }

    async Task PlayVoiceAndFace()
    {
        // Without a line at the chosen index nothing is played, and the head keeps its expression.
        if (voiceList.ElementAtOrDefault(view.VoiceSelect.Chosen) is not { } line)
            return;
        await SoundPlayer.LoadAsyncVoice(line.FileName);
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(line);
        lips.Follow(SoundPlayer, NowPlayHead);
        // A PlayFacial that is not a whole number leaves the expression as it is.
        if (int.TryParse(line.PlayFacial, CultureInfo.InvariantCulture, out int expression))
            NowPlayHead?.SetCharaHeadExpressionByMasterId(expression);
    }
}
