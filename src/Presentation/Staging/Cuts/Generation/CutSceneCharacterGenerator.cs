/*
 * Turns cut scene members into character objects below a common parent and hands them out on
 * request. Both public creation methods end in Create, which resolves members to table rows and
 * load paths, preloads the files, then builds each member's body and any school variant, registers
 * the pair and dresses it. The getters read that registry and return null for a member who is not
 * in it. Registered members are skipped until Clear destroys their bodies, so a change of costume
 * needs a clear first.
 */
using QV.AssetBundle;
using QV.Chara;
using QV.Costume;
using QV.Match.Loader;

namespace QV.CutScene;

/// <summary>Spawns and keeps a dressed body with its head for each member, and a school variant of it where the catalogue has one.</summary>
sealed class CutSceneCharacterGenerator(SceneObject parent, IModelResourceLoader loader) : BaseCutSceneGenerator(parent, loader)
{
    /// <summary>A member to spawn, with the load paths of his parts.</summary>
    sealed record Order(ICutSceneMember Member, bool IsGoleiro, CharacterMaster Character, Costume_3dMaster Costume)
    {
        public string Head => AssetDataLoad.GetCharacterHeadTemplatesPath(Character.Id);
        public string Body => AssetDataLoad.GetCharacterCosTemplatesPath(Costume.ShapeCode, Character.SizeCode, IsGoleiro);
        public string ExtraBody =>
            AssetDataLoad.GetCharacterCosTemplatesPath(Costume.ShapeCode, Character.SizeCode, IsGoleiro, Character.SchoolId);
        public string CostumeData => AssetDataLoad.GetCharacterMotionTemplatesPath(Character.Id, Costume.Id, IsGoleiro);
    }

    sealed record Parts(Template Head, Template Body, Template? ExtraBody);

    /// <summary>
    /// Keyed by object identity, so two member objects with the same card get separate bodies.
    /// Extra is null when there is no school variant. A missing key yields a pair of nulls, which
    /// the getters rely on.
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
        // The key does not hold the costume choice, so a kept member would ignore a new flag. Zip
        // below ends with the shorter sequence: three members with two flags spawn two.
        Clear();
        return Create(members.Zip(isGoleiroCostumes), onInstantiateComplete, token);
    }

    /// <summary>Loads all files in one batch, then makes one member in each frame, so that a loading screen keeps moving.</summary>
    async Task Create(IEnumerable<(ICutSceneMember Member, bool IsGoleiro)> wanted, Action? onInstantiateComplete, CancellationToken token)
    {
        // The array fixes the list before the first await, so each lookup and its warnings happen
        // once. A member listed twice passes this filter twice, since nothing is registered yet.
        Order[] orders = [.. wanted.Where(one => !spawned.ContainsKey(one.Member)).Select(OrderOf).OfType<Order>()];
        await Task.WhenAll(
            Loader.Preload<Template>(orders.SelectMany(static order => new[] { order.Head, order.Body, order.ExtraBody })),
            Loader.Preload<CharacterCostumeData>(orders.Select(static order => order.CostumeData))
        );
        foreach (var order in orders)
        {
            // Checked again after the await, because a duplicate in the list or an overlapping
            // call may have registered the member meanwhile.
            if (await Load(order) is not { } parts || spawned.ContainsKey(order.Member))
                continue;
            token.ThrowIfCancellationRequested();
            var member = order.Member;
            CharaBody body = Make(parts.Body, parts, member);
            CharaBody extra = parts.ExtraBody is { } template ? Make(template, parts, member) : body;
            // Registered before dressing, so that Clear finds the bodies even if dressing fails.
            // Without a variant, Extra is stored as null, or Clear would handle the same body
            // twice.
            spawned[member] = (body, extra == body ? null : extra);
            foreach (var made in new[] { body, extra }.Distinct())
                await Dress(made, member, order.Costume, order.IsGoleiro);
            await Wait.EndOfFrame(token);
            // Runs once for each member made, not once for the batch: four members, of whom one
            // lacks a head model, give three calls.
            onInstantiateComplete?.Invoke();
        }
    }

    /// <summary>Null, with a warning in the log, when the tables lack the member.</summary>
    static Order? OrderOf((ICutSceneMember Member, bool IsGoleiro) wanted)
    {
        var (member, isGoleiro) = wanted;
        if (DatabaseManager.Instance.CharacterMasterTable.FindById(member.CharacterId) is { } character && CostumeOf(member) is { } costume)
            return new(member, isGoleiro, character, costume);
        App.Current.Log.WarnOnce($"Character {member.CharacterId} or his uniform is not in the tables");
        return null;
    }

    /// <summary>Null, with a warning in the log, when the member has no model.</summary>
    async Task<Parts?> Load(Order order)
    {
        var extra = AssetManager.Instance.ExistsInCatalog(order.ExtraBody, true) ? await Loader.LoadBodyModelAsync(order.ExtraBody) : null;
        if ((await Loader.LoadHeadModelAsync(order.Head), await Loader.LoadBodyModelAsync(order.Body)) is ({ } head, { } body))
            return new(head, body, extra);
        App.Current.Log.WarnOnce($"Character {order.Member.CharacterId} has no head or no body in 3D");
        return null;
    }

    static Costume_3dMaster? CostumeOf(ICutSceneMember member)
    {
        var costumes = DatabaseManager.Instance.Costume_3dMasterTable;
        if (costumes.FindById(member.UniformId) is { } own)
            return own;
        App.Current.Log.WarnOnce($"There is no costume {member.UniformId}; character {member.CharacterId} wears his school's uniform");
        // Null if he has no school uniform either; OrderOf then drops the member.
        return costumes
            .FindByCharacterId(member.CharacterId)
            .FirstOrDefault(static costume => costume.UniformType == QVConstants.Match.InGame.SCHOOL_UNIFORM_TYPE);
    }

    CharaBody Make(Template template, Parts parts, ICutSceneMember member)
    {
        // Each call makes its own head, so a member with a school variant has two, one on each
        // body.
        var head = parts.Head.Make<CharaHead>();
        head.SetCharacterId(member.CharacterId);
        var body = template.Make<CharaBody>(GenerateParentTrans);
        body.SetHead(head);
        return body;
    }

    async Task Dress(CharaBody body, ICutSceneMember member, Costume_3dMaster costume, bool isGoleiro)
    {
        if (body.Object.Get<CharaCosCtrl>() is not { } clothes)
            return;
        await clothes.Init(member.CharacterId, costume.Id, isGoleiro, member.IsCaptain, Loader);
        if (member.IsCaptain)
            clothes.DisableSpringBone(costume.CaptainMarkPosition);
    }

    public SceneObject? GetCharaInstance(ICutSceneMember member) => WithHead(spawned.GetValueOrDefault(member).Body);

    public SceneObject? GetExtraCharaInstance(ICutSceneMember member) => WithHead(spawned.GetValueOrDefault(member).Extra);

    public CharaHead? GetCharaHeadInstance(ICutSceneMember member) => spawned.GetValueOrDefault(member).Body?.Head.Alive();

    /// <summary>Attaches the head again if it was moved away from its body.</summary>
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
            // WithHead first brings a detached head back under its body, so that it is destroyed
            // along with it.
            WithHead(body)?.Destroy();
            WithHead(extra)?.Destroy();
        }
        spawned.Clear();
    }
}
