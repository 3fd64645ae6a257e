/*
 * Runs the game against a fake server in a temporary folder that belongs to one test. The
 * constructor loads the secrets, builds the server with their body key and calls Start, which
 * registers the services, scenes and dialogs. Restart does the last step again for a new run,
 * while folder, secrets and server stay the same, so saved files remain readable and the server
 * keeps its answers. The other members open scenes, read the shown dialog and tap its buttons.
 */
using QV.Contracts;
using QV.Proxy;
using Tollbeck;

namespace Game.Tests.Net;

/// <summary>A run of the game with its own data folder, a fake server, and the two error dialogs.</summary>
public abstract class NetTest : AppTest
{
    protected const string Success = """{"common":{"code":0,"server_time":"2026-04-01 12:00:00"}}""";
    readonly string folder = Directory.CreateTempSubdirectory("net-test").FullName;
    readonly SharedSecrets secrets;
    readonly FakeServer server;
    /// <summary>
    /// The transport asks for this through a lambda, so a test can cut the network in the middle of
    /// a run.
    /// </summary>
    protected bool HasNetwork = true;

    /// <summary>
    /// The order matters: the server's cipher needs the key from the secrets, and Start needs both.
    /// </summary>
    protected NetTest()
    {
        secrets = SharedSecrets.Load(new(folder));
        server = new(new(secrets.BodyKey));
        Start();
    }

    /// <summary>
    /// What a test asks this server goes on in the game's frames. The test runner, which would otherwise wait for its end, can hang over it.
    /// </summary>
    private protected FakeServer Server
    {
        get
        {
            App.Enter();
            return server;
        }
    }

    protected string PlayerFile(string name) => Path.Combine(folder, "player", name);

    /// <summary>Ends the run and starts the next one on the same files.</summary>
    protected void Restart()
    {
        StartApp();
        Start();
    }

    void Start()
    {
        App.SetSingle(DataFolder.At(folder));
        App.SetSingle(secrets);
        App.SetSingle(new Transport(server) { HasNetwork = () => HasNetwork });
        // The tests need scenes only by name, so all of them get the same empty root.
        foreach (var name in (string[])["Title", "Home", "Maintenance", "TemporaryMaintenance", "Splash"])
            App.Scenes.Register(name, static () => new SceneObject("Root", new Root()));
        SceneObject.Flat("Dialogs", new DialogContainer(new Notice("ErrorDialog"), new Notice("ErrorDialog2"))).Keep();
        Environments.SetEntryPoint(EntryPointName.PROD, "https://game.test/api");
    }

    /// <summary>
    /// The transition is not awaited. The three frames give it time to happen, and CurrentScene
    /// tells the result.
    /// </summary>
    protected void Open(string scene)
    {
        SceneTransitioner.Instance.NextScene(scene).Forget();
        Frames(3);
    }

    protected static string CurrentScene => SceneTransitioner.Instance.CurrentScene?.GetSceneName ?? "";

    /// <summary>
    /// Null when no dialog of this class is showing.
    /// </summary>
    protected string? Shown => DialogManager.Instance.CurrentShowDialog is Notice { IsShow: true } notice ? notice.Told : null;

    protected static string? ShownText => DialogManager.Instance.CurrentShowDialog?.DescriptionText?.Text;

    /// <summary>
    /// Buttons count from 0. The frames afterwards let the game react before the test goes on.
    /// </summary>
    protected void Tap(int button = 0)
    {
        DialogManager.Instance.CurrentShowDialog!.Buttons[button].Click();
        Frames(10);
    }

    /// <summary>
    /// The folder is deleted last, because the game's files lie in it until the base has ended the
    /// run.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    sealed class Root : SceneBase;

    sealed class Notice : DialogBase
    {
        readonly string name;
        readonly Button[] buttons = [new(), new()];

        public Notice(string name)
        {
            this.name = name;
            TitleText = new();
            DescriptionText = new();
            Buttons = buttons;
        }

        /// <summary>
        /// A title "Error" with the active buttons "Retry" and "Back" gives "Error|Retry,Back".
        /// Inactive buttons are left out, so tests also see how many choices there are.
        /// </summary>
        public string Told =>
            $"{TitleText!.Text}|" + string.Join(",", buttons.Where(b => b.Object.IsActive).Select(b => b.Object.GetBelow<Label>()!.Text));

        protected override SceneObject Build()
        {
            SceneObject.Flat("Title", TitleText!);
            SceneObject.Flat("Text", DescriptionText!);
            // Each label must hang below its button, because Told looks for it there.
            foreach (var button in buttons)
                SceneObject.Flat("Button", button).AddChild(SceneObject.Flat("Label", new Label()));
            return Group(name, TitleText!, DescriptionText!, buttons[0], buttons[1]);
        }
    }
}
