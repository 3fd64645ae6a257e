/*
 * Builds the frame shared by the login bonus screens and runs them in two steps. SetShowData fills
 * the day list and loads the pictures, then StartShow stamps the current day and waits for a tap.
 * Subclasses supply their nodes through Content and Scenery and may extend both steps. Build is
 * sealed, so the order of the layers is the same on each screen, and it leaves the root inactive.
 */
namespace QV.Home.LoginBonus;

/// <summary>What the screens of all bonuses share: a background and the days.</summary>
public abstract class LoginBonusPresenterBase(LoginBonusListView days) : SkippableView, ILoginBonus
{
    const string DefaultMessage = "LOGIN_BONUS_SEVEN_DAT_BONUS_MESSAGE";
    readonly ImageLoader logo = Picture("Logo");

    public LoginBonusListView Days => days;
    protected ImageLoader Background { get; } = Picture("Background");
    protected TapScreenAnimation Prompt { get; private set; } = null!;
    protected virtual bool HasLogo => true;

    protected static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>The parts in front of the background, in a room of 1920 x 1080.</summary>
    protected abstract INode[] Content();

    /// <summary>Parts between the background and the content.</summary>
    protected virtual INode[] Scenery() => [];

    protected sealed override SceneObject Build()
    {
        var words = Shout("Words", Text("LOGIN_BONUS_TAP"), Face.Number).At(Center);
        // Set here and nowhere else in this class, so Prompt is null until Build has run. It
        // animates the words alone, while the group around them keeps its place.
        Prompt = new() { Target = words.Object };
        var prompt = Group("Prompt", words).At(Bottom, 0, 12, 600, 54).With(Prompt);
        var stage = Group("Stage", [.. Content(), prompt]).At(Center, 0, 0, 1920, 1080);
        var front = Group("Front", stage).With(new Canvas { Order = HomeLoginBonusView.FrontOrder });
        var root = Group(GetType().Name, [FullPicture.Of(Background), TapPlane().At(Fill), .. Scenery(), front]);
        root.IsActive = false;
        return root;
    }

    public virtual Task SetShowData(LoginBonusMaster bonus, int currentDay)
    {
        days.SetListData(Tables.GetLoginBonusRewardMaster(bonus.Id));
        // The day list is already filled at this point; the task covers the pictures only. A
        // screen without a logo puts in a finished task, so no logo path is asked for.
        return Task.WhenAll(
            Background.LoadImage(AssetDataLoad.GetLoginBonusBackgroundImagePath(bonus.Id)),
            HasLogo ? logo.LoadImage(AssetDataLoad.GetLoginBonusLogoImagePath(bonus.Id)) : Task.CompletedTask
        );
    }

    public virtual async Task StartShow(int currentDay)
    {
        await PlayOrSkip(days.SetCellListStamp(currentDay));
        await WaitForTap();
    }

    /// <summary>
    /// The bonus's own key is used only if it has a message row and the text table knows that key;
    /// otherwise the default key stands in. The number of reward rows goes in as the text's
    /// argument, so a bonus with seven rewards passes 7.
    /// </summary>
    protected static string MessageOf(LoginBonusMaster bonus) =>
        Text(
            Tables.CLoginBonusMessageMasterTable.FindById(bonus.Id)?.MessageKey is { } key
            && Tables.CTextMasterTable.FindByTextKey(key) != null
                ? key
                : DefaultMessage,
            Tables.GetLoginBonusRewardMaster(bonus.Id).Count
        );

    /// <summary>The bonus's logo in a white frame.</summary>
    protected SceneObject Logo() => Group("LogoFrame", Image("Frame", Parts.Panel(15, 2)).At(Fill, -12, -12), logo.At(Fill));

    /// <summary>A dark plate that keeps texts readable on any background.</summary>
    protected static SceneObject Caption(string name, params ReadOnlySpan<INode> texts) =>
        Group(name, [Image("Plate", Parts.Glass).At(Fill), .. texts]);
}
