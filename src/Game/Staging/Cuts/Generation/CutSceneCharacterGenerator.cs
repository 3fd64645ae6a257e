/*
 * Makes the 3D bodies for the members of a cut and keeps them in `spawned` until Clear. Both
 * public creation methods lead to Create, which starts the loads together and then makes,
 * registers and dresses one member after another. Load looks up character and costume and gives
 * null for a member that cannot be shown, who is then skipped. The getters only read `spawned`, so
 * they give null until Create has reached that member.
 */
using QV.AssetBundle;
using QV.Chara;
using QV.Match.Loader;

namespace QV.CutScene;

/// <summary>Spawns and keeps a dressed body with its head for each member, and a school variant of it where the catalogue has one.</summary>
sealed class CutSceneCharacterGenerator(SceneObject parent, IModelResourceLoader loader)
{
    sealed record Parts(Costume_3dMaster Costume, Template Head, Template Body, Template? ExtraBody);

    /// <summary>
    /// Keys are compared by reference, so two members with equal contents still get a body each.
    /// Extra is null when there is no variant.
    /// </summary>
    readonly Dictionary<ICutSceneMember, (CharaBody Body, CharaBody? Extra)> spawned = new(ReferenceEqualityComparer.Instance);

    public Task CreateCharaInstances(
        IEnumerable<ICutSceneMember> members,
        Action? onInstantiateComplete,
        bool isClearCharaInstancesCash,
        CancellationToken token
    )
    {
        if (isClearCharaInstancesCash)
            Clear();
        return Create(members.Select(static member => (member, member.IsGoleiro)), onInstantiateComplete, token);
    }

    public Task CreateCharaInstances_CosSelect(
        IEnumerable<ICutSceneMember> members,
        IEnumerable<bool> isGoleiroCostumes,
        Action? onInstantiateComplete,
        CancellationToken token
    )
    {
        // The costume choice is not part of the key. A member kept from before would be skipped by
        // Create and go on wearing the old costume, so everything is cleared first.
        Clear();
        // Zip ends with the shorter sequence, so a member without a flag is not made.
        return Create(members.Zip(isGoleiroCostumes), onInstantiateComplete, token);
    }

    /// <summary>All files load side by side; the members are then made one in a frame, so that a loading screen keeps moving.</summary>
    async Task Create(IEnumerable<(ICutSceneMember Member, bool IsGoleiro)> wanted, Action? onInstantiateComplete, CancellationToken token)
    {
        // ToArray runs the query at once and so starts every load before the first await. Without
        // it each load would start only when the loop reached it.
        var loads = wanted
            .Where(one => !spawned.ContainsKey(one.Member))
            .Select(one => (one.Member, one.IsGoleiro, Load(one.Member, one.IsGoleiro)))
            .ToArray();
        foreach (var (member, isGoleiro, load) in loads)
        {
            // The key is checked again because a member listed twice passed the first check twice,
            // and a second body would replace the first one in `spawned` without destroying it.
            if (await load is not { } parts || spawned.ContainsKey(member))
                continue;
            token.ThrowIfCancellationRequested();
            CharaBody body = Make(parts.Body, parts, member),
                extra = parts.ExtraBody is { } template ? Make(template, parts, member) : body;
            // Registered before dressing, so that Clear finds the bodies even if dressing fails.
            // Without a variant `extra` is the body itself and is stored as null, and Distinct
            // below keeps it from being dressed twice.
            spawned[member] = (body, extra == body ? null : extra);
            foreach (var made in new[] { body, extra }.Distinct())
                await Dress(made, member, parts.Costume, isGoleiro);
            await Wait.EndOfFrame(token);
            onInstantiateComplete?.Invoke();
        }
    }

    /// <summary>Null, and logged, when the member cannot be shown.</summary>
    async Task<Parts?> Load(ICutSceneMember member, bool isGoleiro)
    {
        if (
            DatabaseManager.Instance.CharacterMasterTable.FindById(member.CharacterId) is not { } character
            || CostumeOf(member) is not { } costume
        )
            return Missing($"Character {member.CharacterId} or his uniform is not in the tables");
        // With the school's id the path names the variant. The catalogue is asked first, because
        // many a school may have none, and then null stands for it.
        string extraPath = AssetDataLoad.GetCharacterCosTemplatesPath(costume.ShapeCode, character.SizeCode, isGoleiro, character.SchoolId);
        Task<Template?> head = loader.LoadHeadModelAsync(AssetDataLoad.GetCharacterHeadTemplatesPath(character.Id)),
            body = loader.LoadBodyModelAsync(AssetDataLoad.GetCharacterCosTemplatesPath(costume.ShapeCode, character.SizeCode, isGoleiro)),
            extra = AssetManager.Instance.ExistsInCatalog(extraPath, true)
                ? loader.LoadBodyModelAsync(extraPath)
                : Task.FromResult<Template?>(null);
        // The costume data is not kept here, but waiting for it means that its load has ended
        // before Dress hands the same loader to the clothes.
        await Task.WhenAll(
            head,
            body,
            extra,
            loader.LoadCharacterCostumeData(AssetDataLoad.GetCharacterMotionTemplatesPath(character.Id, costume.Id, isGoleiro))
        );
        // Head and body are both required; a missing variant is no obstacle.
        return (await head, await body) is ({ } headTemplate, { } bodyTemplate)
            ? new(costume, headTemplate, bodyTemplate, await extra)
            : Missing($"Character {member.CharacterId} has no head or no body in 3D");

        static Parts? Missing(string what)
        {
            App.Current.Log.WarnOnce(what);
            return null;
        }
    }

    static Costume_3dMaster? CostumeOf(ICutSceneMember member)
    {
        var costumes = DatabaseManager.Instance.Costume_3dMasterTable;
        // The member's own uniform comes first, then the school uniform of the same character. If
        // neither exists the result is null and Load reports the member as missing.
        if (costumes.FindById(member.UniformId) is { } own)
            return own;
        App.Current.Log.WarnOnce($"There is no costume {member.UniformId}; character {member.CharacterId} wears his school's uniform");
        return costumes
            .FindByCharacterId(member.CharacterId)
            .FirstOrDefault(static costume => costume.UniformType == QVConstants.Match.InGame.SCHOOL_UNIFORM_TYPE);
    }

    CharaBody Make(Template template, Parts parts, ICutSceneMember member)
    {
        var head = parts.Head.Make<CharaHead>();
        head.SetCharacterId(member.CharacterId);
        var body = template.Make<CharaBody>(parent);
        body.SetHead(head);
        return body;
    }

    async Task Dress(CharaBody body, ICutSceneMember member, Costume_3dMaster costume, bool isGoleiro)
    {
        if (body.Object.Get<CharaCosCtrl>() is not { } clothes)
            return;
        await clothes.Init(member.CharacterId, costume.Id, isGoleiro, member.IsCaptain, loader);
        if (member.IsCaptain)
            clothes.DisableSpringBone(costume.CaptainMarkPosition);
    }

    /// <summary>
    /// For an unknown member the lookup gives a default pair with a null Body, which WithHead
    /// passes on as null.
    /// </summary>
    public SceneObject? GetCharaInstance(ICutSceneMember member) => WithHead(spawned.GetValueOrDefault(member).Body);

    public SceneObject? GetExtraCharaInstance(ICutSceneMember member) => WithHead(spawned.GetValueOrDefault(member).Extra);

    /// <summary>
    /// Leaves the head where it is, unlike the two getters above, which first return it to its
    /// body.
    /// </summary>
    public CharaHead? GetCharaHeadInstance(ICutSceneMember member) => spawned.GetValueOrDefault(member).Body?.Head.Alive();

    /// <summary>Puts back a head that was moved away from its body.</summary>
    static SceneObject? WithHead(CharaBody? body)
    {
        if (body.Alive()?.Head.Alive() is { } head && head.Object.Parent != body!.Object)
            head.Object.SetParent(body.Object);
        return body.Alive()?.Object;
    }

    public void Clear()
    {
        foreach (var (body, extra) in spawned.Values)
        {
            // The head is put back first so that it is destroyed with its body; one moved
            // elsewhere would otherwise stay in the scene.
            WithHead(body)?.Destroy();
            WithHead(extra)?.Destroy();
        }
        spawned.Clear();
    }
}
