/*
 * Runs small scripts through the real parser, cursor, command manager and runner, and compares the
 * order in which things happened. Start wires these together around one shared cursor, registers
 * the commands, prepares the runner and then starts it. The Note command writes to the shared
 * list, while faults gathers what went wrong. The tests move frames until the returned task ends.
 */
using Scenario.Scripts;
using Scenario.Scripts.Commands;

namespace Game.Tests.Story;

public sealed class ScriptRunnerTests : GameTest
{
    readonly List<string> seen = [];
    readonly ScriptFaults faults = new("sample");

    /// <summary>Notes its value; with a time, also its end.</summary>
    sealed class Note(List<string> seen) : ScriptCommand("n")
    {
        public override void Prepare(CommandData data)
        {
            if (data.Parameters.ContainsKey("odd"))
                throw new ScenarioException(data, "is odd");
        }

        /// <summary>
        /// The value is noted before the time is read, so a command with a faulty time still leaves
        /// its value in the list.
        /// </summary>
        public override async Task Execute(CommandData data, CancellationToken lifetime)
        {
            seen.Add(data.Parameters["v"]);
            if (!data.HasTime())
                return;
            await Wait.Seconds(data.GetTime(), lifetime);
            seen.Add("/" + data.Parameters["v"]);
        }
    }

    /// <summary>
    /// Commands must be registered before Prepare, and Prepare comes before Run. The pick counts
    /// from 0.
    /// </summary>
    Task Start(string script, int pick = 0)
    {
        var cursor = new CommandController(new TextParser().Parse(script));
        var commands = new ScriptCommandManager();
        var choice = new SelectionModel(cursor);
        var subroutines = new SubRoutineModel(commands, cursor, faults);
        // Selects a second item right after the first, to show that a later pick changes nothing.
        choice.OnStartSelection += items =>
        {
            items[pick].Select();
            items[0].Select();
        };
        commands.Register(new Note(seen), new GotoCommand(cursor), new GotoLabelCommand());
        commands.Register(new SelectionCommand(choice), new SelectionStartCommand(choice), new SelectionEndCommand(choice));
        commands.Register(new SubRoutineCommand(subroutines), new SubRoutineStartCommand(subroutines), new SubRoutineEndCommand());
        var runner = new ScriptCommandRunner(commands, cursor, faults);
        runner.Prepare();
        return runner.Run(App.Quitting.Token);
    }

    /// <summary>
    /// In the second row B and C don't wait and run together with D, the next command that does; E
    /// starts when all three have ended, hence "/B" before E. F has no waiting command after it and
    /// isn't run. Of two labels with the same name the goto takes the last. A subroutine body runs
    /// when called, with "col" replaced by the argument.
    /// </summary>
    [Theory]
    [InlineData("", "", 0)]
    [InlineData(
        "[N v=A time=1][n v=B time=3 isWait=NoWait][n v=C isWait=NoWait][n v=D time=1][n v=E][n v=F isWait=NoWait]",
        "A /A B C D /D /B E",
        0
    )]
    [InlineData("[goto label=a][n v=A][GotoLabel label=a][n v=B][gotoLabel label=a][n v=C]", "C", 0)]
    [InlineData(
        "[subroutineStart label=s][n v=col][subroutineEnd][subroutine label=s col=red][subroutine label=s col=blue]",
        "red blue",
        0
    )]
    [InlineData("[n v=A][goto label=nowhere][n v=B time=x][what][subroutine label=none][n v=C]", "A B C", 4)]
    public void Commands_run_in_order_and_a_faulty_one_waits_for_a_touch(string script, string order, int faultCount)
    {
        var run = Start(script);
        // The run must stand still at the first fault, the unknown label after A. A single touch
        // is sent, and it has to be enough for the run to reach its end with all four faults
        // recorded.
        if (faultCount > 0)
        {
            Frames(3);
            Assert.Equal("A", string.Join(' ', seen));
            App.Input.Send(new(InputKind.PointerDown));
        }
        RunUntil(() => run.IsCompletedSuccessfully, seconds: 0.1);
        Assert.Equal((order, faultCount), (string.Join(' ', seen), faults.All.Count));
    }

    /// <summary>
    /// Note throws in Prepare because of the "odd" parameter. That must cost the script nothing but
    /// one entry in the faults.
    /// </summary>
    [Fact]
    public void What_preparing_finds_is_logged_but_the_command_runs()
    {
        RunUntil(Start("[n v=A odd=1]"));
        Assert.Equal(["A"], seen);
        Assert.Contains("is odd", faults.All.Single());
    }

    /// <summary>
    /// Block numbers count from 1 and picks from 0, so pick 1 runs block 2 and gives "2 rest". What
    /// follows the blocks runs for any pick.
    /// </summary>
    [Theory]
    [InlineData(0, "1 rest"), InlineData(1, "2 rest"), InlineData(2, "3 rest")]
    public void Only_the_block_of_the_first_pick_runs(int pick, string order)
    {
        string blocks = string.Concat("123".Select(n => $"[selectionStart number={n}][n v={n}][selectionEnd number={n}]"));
        RunUntil(Start($"[selection 1=a 2=b 3=c]{blocks}[n v=rest]", pick));
        Assert.Equal(order, string.Join(' ', seen));
    }

    /// <summary>
    /// Nothing in this loop takes time, so the runner has to give control back by itself. If it
    /// didn't, Frames would not return and the test would hang instead of failing.
    /// </summary>
    [Fact]
    public void An_endless_loop_leaves_the_frames_running()
    {
        var run = Start("[gotoLabel label=a][goto label=a]");
        Frames(3);
        Assert.False(run.IsCompleted);
    }
}
