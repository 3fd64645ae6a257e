namespace QV.Proxy;

/// <summary>The growth boards of a character.</summary>
public sealed class CharacterBoardProxy : ProxyBase<CharacterBoardProxy>
{
    /// <summary>The panel that was opened last, and the scene that requested it. Only valid for that scene.</summary>
    (object? Scene, int Character, int Board, int Panel)? opened;

    static object? Scene => SceneTransitioner.Instance.CurrentScene;

    public async Task<Answer<ResponseBaseVO>> PanelOpen(
        int characterId,
        int boardId,
        int panelId,
        CancellationToken token,
        CallOptions options = 0
    )
    {
        var request = new CharacterBoardPanelOpenRequestVO
        {
            character_id = characterId,
            board_id = boardId,
            panel_id = panelId,
        };
        var answer = await Post("characterboard/panel/open", request, token, options);
        if (answer.IsOk)
            opened = (Scene, characterId, boardId, panelId);
        return answer;
    }

    /// <summary>True if this panel was opened last, because it must not be opened twice.</summary>
    public bool IsSamePreviousRequest(int characterId, int boardId, int panelId) => opened == (Scene, characterId, boardId, panelId);

    public async Task<Answer<ResponseBaseVO>> BoardReset(int characterId, int itemId, CancellationToken token, CallOptions options = 0)
    {
        var request = new CharacterBoardResetRequestVO { character_id = characterId, item_id = itemId };
        var answer = await Post("characterboard/reset", request, token, options);
        // A reset whose answer was lost may have closed the panel again.
        if (answer.Refusal == null)
            opened = null;
        return answer;
    }

    /// <summary>The growth boards are large, so they are requested only by the screens that show them.</summary>
    public Task<Answer<UserGetDO>> GetUserPanelAsync(CancellationToken token, CallOptions options = 0) =>
        UserProxy.Instance.UserGet(["u_character_board", "u_character_panel"], token, options);

    public static UCharacterDO? CharacterFindById(int characterId) => Data?.CharacterOf(characterId);

    /// <summary>The player's next or previous character by number. After the last one comes the first.</summary>
    public static UCharacterDO? CharacterFindByIdLoop(int characterId, bool next)
    {
        var own = Data?.Character.Values.OrderBy(character => next ? character.CharacterId : -character.CharacterId).ToList() ?? [];
        return own.Find(character => next ? character.CharacterId > characterId : character.CharacterId < characterId)
            ?? own.FirstOrDefault();
    }
}

public sealed class Costume3dProxy : ProxyBase<Costume3dProxy>
{
    /// <param name="costume">0 does not change the costume.</param>
    /// <param name="triedCostumes">The costumes whose "new" mark is removed.</param>
    public Task<Answer<ResponseBaseVO>> Costume3dEdit(
        int id,
        int costume,
        int[] triedCostumes,
        CancellationToken token,
        CallOptions options = 0
    ) =>
        Post(
            "character/costume3d/edit",
            new Costume3dEditRequestVO
            {
                character_id = id,
                costume_3d_id = costume,
                new_tried_costume_ids = triedCostumes,
            },
            token,
            options
        );
}

public sealed class Anim2DCostumeProxy : ProxyBase<Anim2DCostumeProxy>
{
    /// <summary>The choice is also stored on this device, even if the server refuses it.</summary>
    public Task<Answer<UserGetDO>> Anim2DCostumeRequest(int characterId, int costumeId, CancellationToken token, CallOptions options = 0)
    {
        LocalPrefs.Instance.Set(ProfileProxy.FavoriteKey, characterId, autoSave: false);
        LocalPrefs.Instance.Set(ProfileProxy.CostumeKey, costumeId);
        var request = new Anim2DCostumeRequestVO { character_id = characterId, anim2d_costume_id = costumeId };
        return PostForData("character/costumeanim2d/edit", request, token, options);
    }
}
