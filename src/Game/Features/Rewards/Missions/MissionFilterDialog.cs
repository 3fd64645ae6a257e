namespace QV.Home.Mission;

/// <summary>Narrows the missions by state, or the picker by character. The selection is kept between visits.</summary>
public sealed class MissionFilterDialog(FilterButtonSpriteSetting opener) : FilterGroupDialog(nameof(MissionFilterDialog), DialogSize.Large)
{
    readonly MissionStateFilterGroup states = new();
    readonly CharacterFilterGroup characters = new(QVConstants.App.FilterDialog.HOME_CHARACTER_DATA_FILTER_KEY);

    protected override IReadOnlyList<BaseFilterGroup> Groups => [states, characters];
    BaseFilterGroup Shown => characters.Object.IsActive ? characters : states;

    protected override float? ContentHeight => Shown.Object.Get<Graphic>()!.PreferredSize.Y + 24;

    protected override IReadOnlyList<INode> Content() => [Down(0, states, characters).Aligned(0.5f)];

    protected override void OnChosen()
    {
        LoadFilterSetting();
        opener.SetSprite(Shown.IsFilterOn);
    }

    public void LoadFilterSetting() => Groups.Foreach(static group => group.LoadFilterSetting());

    /// <summary>The dialog shows one group at a time, and its button is lit for that one.</summary>
    public void SetCharacterFilterActive(bool isActive)
    {
        characters.Object.IsActive = isActive;
        states.Object.IsActive = !isActive;
        opener.SetSprite(Shown.IsFilterOn);
    }

    public bool InMissionStateFilterSetting(MissionState state) => states.InFilterSetting((int)state - 1);

    public bool InCharacterFilterSetting(int targetId, int characterId) => characters.InFilterSetting(targetId, characterId);
}

/// <summary>Its values stand in the order of <see cref="MissionState"/>.</summary>
sealed class MissionStateFilterGroup()
    : BaseFilterGroup("mission_state_filter_save_key", Text("MISSION_FILTER_STATE"), Text("MISSION_FILTER_STATES").Split(','));
