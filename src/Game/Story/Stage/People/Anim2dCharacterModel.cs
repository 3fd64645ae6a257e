/*
 * Translates script commands into calls on the character presenter, filling in a default for most
 * parameters that are left out. Updates go through ReadChange, which returns what is asked of one
 * character and also stores the delay, duration and speaker flag here; the presenter gets both the
 * change and this model. Simple switches skip that path and set the character directly, doing
 * nothing when the id isn't on the stage. Values must be stored before the presenter is called,
 * since it is handed the model and not a copy.
 */
namespace QV.ADV;

/// <summary>
/// Reads the character commands and hands them to the presenter. Its properties are those that outlast a command or are read
/// again while one runs, so commands that run together share them.
/// </summary>
public sealed class Anim2dCharacterModel(Anim2dCharacterPresenter presenter, ITextAreaTerminalConditioner conditioner)
{
    const string GuideKey = "chinami";
    /// <summary>
    /// In seconds, for blink commands without a mean. SetEyeBlink scales it by the pace: time scale
    /// 20 gives speed 2 and interval 6, which still lasts 3 seconds. A blink command without a time
    /// scale passes 0 and so turns blinking off.
    /// </summary>
    const float DefaultMean = 3;
    const float DefaultMaximumDeviation = 1;

    /// <summary>
    /// Keys are matched with their case. Mob characters are found only here and not by a name in
    /// the master table.
    /// </summary>
    static readonly Dictionary<string, int> mobCharacterDictionary = new()
    {
        [GuideKey] = QVConstants.Anim2D.CHINAMI,
        ["referee"] = 31,
        ["reporter"] = 32,
        ["teacher"] = 33,
        ["ferryman"] = 34,
        ["shopkeeper"] = 35,
    };

    public float Delay { get; private set; }
    public float Duration { get; private set; }

    /// <summary>Set by the last update of anybody: whoever fades in next does so as a speaker.</summary>
    public bool IsSpeaker { get; private set; }

    /// <summary>Set by face, speaker and mouth commands; every change of face applies it.</summary>
    public float MouthValue { get; private set; }

    // ---- keys

    public static string GetCharacterId(CommandData command) => command.HasCharacterId() ? command.GetCharacterId() : "";

    public static int GetCostumeType(CommandData command) => command.HasCostumeType() ? command.GetCostumeType() : 1;

    public static int GetCharaMasterId(CommandData command) => GetCharaMasterId(GetCharacterId(command));

    /// <summary>A key is a given name in lower case; the guide also goes by her family name. Any other key gives 0.</summary>
    public static int GetCharaMasterId(string key) =>
        DatabaseManager
            .Instance.CharacterMasterTable.All.FirstOrDefault(row =>
                key.Equals((key == GuideKey ? row.LastNameRoma : row.FirstNameRoma).ToLowerInvariant(), StringComparison.Ordinal)
            )
            ?.Id
        ?? 0;

    /// <summary>
    /// Unlike GetCharaMasterId, an unknown key is a fault here and doesn't become 0.
    /// </summary>
    public static int GetMobCharaMasterId(CommandData command) =>
        mobCharacterDictionary.TryGetValue(GetCharacterId(command), out int id) ? id : throw command.Fault("names no mob character");

    // ---- coming and going

    public async Task CreateA2DCharacter(CommandData command)
    {
        // Creation must be over before the update, which works on the new character. Update reads
        // the same command again, so one line of script can create, place and animate.
        await presenter.OnCreate(command.RequiredId, GetCharaMasterId(command), GetCostumeType(command), Layer(command));
        await Update(command);
    }

    public async Task CreateMobA2DCharacter(CommandData command)
    {
        await presenter.OnCreate(command.RequiredId, GetMobCharaMasterId(command), costumeType: 1, Layer(command));
        // A mob is shown unless the command says otherwise, whereas UpdateSetActive hides when the
        // parameter is missing.
        presenter.GetA2DModel(command.RequiredId)?.Object.IsActive = !command.HasSetActive() || command.GetSetActive();
        // Any animation or face in the command is dropped for mobs, but position, scale, angle and
        // look still count.
        await presenter.OnUpdate(command.RequiredId, ReadChange(command) with { Animation = "", Face = "", IsMob = true }, this);
    }

    static EAdvAnim2DLayer Layer(CommandData command) => (EAdvAnim2DLayer)(command.HasAnim2DLayer() ? command.GetAnim2DLayer() : 0);

    /// <summary>
    /// Without the parameter the character is hidden.
    /// </summary>
    public void UpdateSetActive(CommandData command) =>
        presenter.GetA2DModel(command.RequiredId)?.Object.IsActive = command.HasSetActive() && command.GetSetActive();

    public void UpdateUnLoad(CommandData command) => presenter.OnUnLoad(command.IdOrEmpty);

    /// <summary>
    /// Goes by master id and costume, not by the id on the stage; an unknown key is passed on as 0.
    /// </summary>
    public void UpdateAssetBundleUnLoad(CommandData command) =>
        presenter.OnUnloadAssetBundle(GetCharaMasterId(command), GetCostumeType(command));

    public Task UpdateFadeIn(CommandData command) => Fade(command, isIn: true);

    public Task UpdateFadeOut(CommandData command) => Fade(command, isIn: false);

    /// <summary>
    /// Stores only the duration. Delay and IsSpeaker keep the values of the last update, so the
    /// order of update and fade commands matters.
    /// </summary>
    Task Fade(CommandData command, bool isIn)
    {
        Duration = command.DurationOrZero;
        var color = command.OptionalColor ?? AdvConfig.GetDefaultAnim2DLayerColor();
        return presenter.OnFade(command.IdOrEmpty, isIn, command.OptionalPosition, color, this);
    }

    // ---- moving

    public Task Update(CommandData command) => presenter.OnUpdate(command.RequiredId, ReadChange(command), this);

    public Task UpdateFace(CommandData command)
    {
        // Must come before OnUpdate, which applies the value with the face. A face command without
        // a mouth value resets it to 0.
        MouthValue = command.HasMouth() ? command.GetMouth() : 0;
        return presenter.OnUpdate(command.IdOrEmpty, ReadChange(command), this);
    }

    /// <summary>
    /// Has side effects: each call overwrites Delay, Duration and IsSpeaker, so an update or face
    /// command that doesn't mention the speaker clears the flag.
    /// </summary>
    Anim2dChange ReadChange(CommandData command)
    {
        Delay = command.DelayOrZero;
        Duration = command.DurationOrZero;
        IsSpeaker = command.HasSpeaker() && command.GetSpeaker();
        return new(command.OptionalPosition, command.OptionalScale, command.OptionalRotation, command.IsInverted, command.OptionalColor)
        {
            Animation = command.HasAnimation() ? command.GetAnimation() : "",
            Face = command.HasFace() ? command.GetFace() : "",
            CharaID = CharaID(command),
            LookAtType = command.HasLook() ? command.GetLook() : "",
        };
    }

    static string CharaID(CommandData command) => command.HasCharaID() ? command.GetCharaID() : "";

    /// <summary>Here "id" names the shake and "charaID" the character.</summary>
    public void ShakePlay(CommandData command) =>
        presenter.OnShake(
            command.IdOrEmpty,
            CharaID(command),
            command.Shake,
            (Anim2DShakePerformer.EShakeType)(command.HasShakeType() ? command.GetShakeType() : 0)
        );

    /// <summary>
    /// The assignments also pass on their values, so the stop gets both numbers and the model keeps
    /// them.
    /// </summary>
    public void ShakeStop(CommandData command) =>
        presenter.OnShakeStop(command.IdOrEmpty, Duration = command.DurationOrZero, Delay = command.DelayOrZero);

    // ---- speakers and order

    public void UpdateSpeaker(CommandData command)
    {
        string id = command.IdOrEmpty;
        // Ends up as the pace of the automatic mouth: A2DModelCore divides it by 10, so 10 is the
        // natural pace and 5 half of it, while 0 or a missing value turns it off.
        float timeScale = command.TimeScaleOrZero;
        MouthValue = command.ValueOrZero;
        // Set in every case, before the speaker is chosen. The default replaces only a missing
        // duration; an explicit 0 is kept.
        conditioner.A2DAutoLipSyncDuration = command.HasDuration()
            ? command.GetDuration()
            : QVConstants.ADV.ADV_DEFAULT_AUTO_LIPSYNC_DURATION;
        // The order of the cases decides. With noSpeaker only the mouth's pace changes and no
        // layer does; otherwise an id wins over "all", and a command with neither masks everybody.
        if (command.HasNoSpeaker() && command.GetNoSpeaker())
            presenter.GetA2DModel(id)?.AutoMouthTimeScale = timeScale;
        else if (id != "")
            presenter.OnSpeakerLayer(id, timeScale);
        else if (IsAll(command))
            presenter.AllSpeakCharacter(timeScale);
        else
            presenter.MaskAllCharacter();
    }

    public void UpdateMask(CommandData command)
    {
        // A command without "mask" unmasks. With "all" the id list is ignored.
        bool isMask = command.HasMask() && command.GetMask();
        if (!IsAll(command))
            presenter.OnUpdateMask(Ids(command), isMask, command.TimeScaleOrZero);
        else if (isMask)
            presenter.MaskAllCharacter();
        else
            presenter.AllSpeakCharacter(command.TimeScaleOrZero);
    }

    /// <summary>
    /// Without an order list the presenter gets the single order 0.
    /// </summary>
    public void UpdateOrder(CommandData command) =>
        presenter.OnUpdateOrder(Ids(command), command.HasOrderList() ? command.GetOrderList() : [0]);

    static bool IsAll(CommandData command) => command.HasAll() && command.GetAll();

    static string[] Ids(CommandData command) => command.IdOrEmpty.ToIdStrings();

    // ---- faces

    public void UpdateEyeBlinkControlle(CommandData command) =>
        presenter
            .GetA2DModel(command.RequiredId)
            ?.SetEyeBlink(
                !command.HasEnable() || command.GetEnable(),
                command.HasMean() ? command.GetMean() : DefaultMean,
                command.HasDeviation() ? command.GetDeviation() : DefaultMaximumDeviation,
                command.TimeScaleOrZero
            );

    public void UpdateAutoMouthInput(CommandData command)
    {
        // Stored even when the id finds nobody, because it belongs to the model and serves the
        // next change of face.
        MouthValue = command.ValueOrZero;
        if (presenter.GetA2DModel(command.IdOrEmpty) is not { } core)
            return;
        core.AutoMouthTimeScale = command.TimeScaleOrZero;
        // Each command sets this anew: leaving the parameter out ends the wait for a cut-in.
        core.IsCutInAutoMouth = command.HasIsCutInAutoMouth() && command.GetIsCutInAutoMouth();
    }

    public void UpdateSetLipSync(CommandData command)
    {
        // The id only decides whether the command counts. The flag belongs to the presenter and so
        // isn't kept per character; without the parameter it becomes false.
        if (presenter.GetA2DModel(command.RequiredId) != null)
            presenter.IsPlayingVoice = command.HasIsSetLipSync() && command.GetIsSetLipSync();
    }

    public void UpdateLipSyncValue(CommandData command)
    {
        // As with the voice flag, the character must exist but the value is shared. Without the
        // parameter it is 1.
        if (presenter.GetA2DModel(command.RequiredId) != null)
            presenter.LipSyncThresholdValue = command.HasLipSyncValue() ? command.GetLipSyncValue() : 1;
    }

    public void UpdateCheek(CommandData command) => Switch(command, "ParamCheek");

    public void UpdateGlasses(CommandData command) => Switch(command, QVConstants.ADV.GLASSES_PARAMETER_NAME);

    public void UpdateKatyusha(CommandData command) => Switch(command, QVConstants.Anim2D.PARAM_HAT);

    /// <summary>
    /// Passes the value as it is, so 0.5 stays 0.5, where the other accessories go through Switch
    /// and would become 0.
    /// </summary>
    public void UpdateSunglass(CommandData command) =>
        presenter.GetA2DModel(command.IdOrEmpty)?.SetA2DParameter("Param_sunglasses", command.ValueOrZero);

    /// <summary>
    /// Rounds down to off or on: 0.9 gives 0, and 1 or more gives 1. The character holds the value
    /// and writes it over his motions in each late frame, so it lasts until another command changes
    /// it.
    /// </summary>
    void Switch(CommandData command, string parameter) =>
        presenter.GetA2DModel(command.IdOrEmpty)?.SetA2DParameter(parameter, command.ValueOrZero >= 1 ? 1 : 0);
}
