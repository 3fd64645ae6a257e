/*
 * Plays short charts through the rhythm game and checks how taps are graded, what grades add to
 * the gauge and whether the charts in the tables can be played. Play does the work for the grading
 * tests: it builds a manager with the given notes, then moves the music or sends a command for
 * each step and returns the manager. Results are read from NotesInfo as digits, in the order in
 * which notes were closed. The gauge tests use a player on its own, without a timeline.
 */
using QV.DorAzuv;
using QV.MasterData;
using QV.Temporary;

namespace Game.Tests.Rhythm;

public sealed class RhythmRuleTests : Match.MatchTest
{
    /// <summary>
    /// A skill reduced to its cheer value, so that a test can set the bonus on points freely.
    /// </summary>
    sealed record Skill(float CheerUp) : IDorAzuvSkillEffect
    {
        public float GetCheerUpValue() => CheerUp;

        public float GetCheerInitGaugeUpValue() => 0;
    }

    /// <summary>
    /// The time in milliseconds that a note travels, by which the windows are divided. As a power
    /// of two it keeps fractions such as 64 / 4096 exact, which the tests on the very bounds of the
    /// windows need.
    /// </summary>
    const float Travel = 4096;

    /// <summary>Plays steps such as "10000 LeftTapDown": a time of the music, or a command. Windows are 64, 128 and 256 ms.</summary>
    static DorAzuvManager Play(string notes, string steps, bool isAuto = false)
    {
        var game = DorAzuvManager.Create().Show().Get<DorAzuvManager>()!;
        var timeline = game.Timeline;
        game.View.Object.IsActive = timeline.UsesChartKinds = true;
        timeline.Windows = new(64 / Travel, 128 / Travel, 256 / Travel);
        timeline.IsAuto = isAuto;
        var chart = notes.Split(' ').Select(static note => Array.ConvertAll(note.Split('@'), int.Parse));
        // A note is written as kind@milliseconds. The chart wants microseconds, so 9@10000 starts
        // at 10,000,000, and the last value makes holds one second long.
        timeline.Initialize(new(0, [.. chart.Select(static note => new NotesDataFromJson(note[0], note[1] * 1000, 1_000_000))]), Travel, 0);
        // Start one second before the usual first note, so that nothing is due before the steps
        // begin.
        timeline.SetInTimelineNotesPosition(9000);
        foreach (string step in steps.Split(' '))
            if (int.TryParse(step, out int time))
            {
                // Let the lock-out of the last command run off before the music moves on. Commands
                // without a time between them still fall into it, which the cases with two thumbs
                // rely on.
                for (int frame = 0; frame < 5; frame++)
                    timeline.JudgeArea.NoInputCounterDown();
                timeline.SetInTimelineNotesPosition(time);
                timeline.JudgeArea.CheckContinueNotesNull();
            }
            else
                timeline.JudgeArea.ReceiveCommand(Enum.Parse<TapCommand>(step));
        // A word that is not a number must be the exact name of a TapCommand, or Enum.Parse
        // throws. It is judged at the time set last, so times go before their commands.
        return game;
    }

    /// <summary>
    /// In the results 1, 2 and 3 are hits within 64, 128 and 256 ms, and 0 is a Miss. A hold gives
    /// two digits, one for its start and one for its end: 4@10000 ends at 11000, so letting go at
    /// 11100 is 100 ms late and gives "12". A tap at 9743 is 257 ms early and does not touch the
    /// note, which is then missed.
    /// </summary>
    [Theory]
    // The bounds of the windows belong to them, on both sides.
    [InlineData("9@10000", "9936 LeftTapDown", "1"), InlineData("9@10000", "10064 RightTapDown", "1")]
    [InlineData("9@10000", "10065 LeftTapDown", "2"), InlineData("9@10000", "9872 LeftTapDown", "2")]
    [InlineData("9@10000", "10129 LeftTapDown", "3"), InlineData("9@10000", "10256 LeftTapDown", "3")]
    [InlineData("9@10000", "9743 LeftTapDown 10257 10300", "0")]
    // A second thumb falls into the lock-out; a later hit closes all earlier notes as one Miss; a chart may be unsorted.
    [InlineData("9@10000 9@10100", "10000 LeftTapDown RightTapDown", "1")]
    [InlineData("9@10200 9@10000 9@10050", "10200 LeftTapDown 11000", "01")]
    // Sides, flicks and the free note.
    [InlineData("1@10000", "10000 RightTapDown LeftFlick", ""), InlineData("6@10000", "10000 RightTapDown RightFlick", "1")]
    [InlineData("10@10000", "10000 LeftFlick", ""), InlineData("10@10000", "10000 LeftFlick RightFlick", "1")]
    [InlineData("14@10000", "10200 RightTapDown", "2")]
    // Holds of one second: whole, let go early, begun badly, never released, and with both thumbs.
    [InlineData("4@10000", "10000 LeftTapDown 11100 LeftTapUp", "12"), InlineData("4@10000", "10000 LeftTapDown 10400 LeftTapUp", "13")]
    [InlineData("8@10000", "10200 RightTapDown", "33"), InlineData("8@10000", "10000 RightTapDown 11300 11400", "1")]
    [InlineData("12@10000", "10000 LeftTapDown", ""), InlineData("12@10000", "10000 LeftTapDown RightTapDown 11000 RightTapUp", "11")]
    // A repeat that gets too few taps ends with its length.
    [InlineData("13@10000", "10000 LeftTapDown 10900", ""), InlineData("13@10000", "10000 LeftTapDown 11001 11100", "3")]
    public void Commands_are_graded(string notes, string steps, string results) =>
        Assert.Equal(results, string.Concat(Play(notes, steps).NotesInfo));

    [Theory]
    [InlineData(1, "2"), InlineData(2, "2"), InlineData(4, "22"), InlineData(5, "2"), InlineData(6, "2"), InlineData(8, "22")]
    [InlineData(9, "2"), InlineData(10, "2"), InlineData(12, "22"), InlineData(13, "1"), InlineData(14, "2")]
    public void Automatic_play_hits_every_kind(int id, string results)
    {
        // 90 frames of 33 ms run from 9000 to 11937, past the end of a hold. They meet 9990 and
        // 10023 but never 10000, so a note has to be hit without a frame at its exact time.
        string frames = string.Join(' ', Enumerable.Range(0, 90).Select(static frame => 9000 + frame * 33));
        Assert.Equal(results, string.Concat(Play($"{id}@10000", frames, isAuto: true).NotesInfo));
    }

    [Fact]
    public void Automatic_play_hits_a_note_that_a_slow_frame_stepped_over() =>
        Assert.Equal([2], Play("9@10000", "9500 10500", isAuto: true).NotesInfo);

    /// <summary>
    /// The lock-out has a length in time besides its count of frames. Two frames last 67 ms at 30 a
    /// second and do not end it, but 91 ms at 22 a second do.
    /// </summary>
    [Theory]
    [InlineData(30, 1), InlineData(22, 2), InlineData(10, 2)]
    public void The_lock_out_is_no_longer_on_a_slow_machine(int frameRate, int hits)
    {
        var game = Play("9@10000 9@10100", "10000 LeftTapDown");
        for (int frame = 0; frame < 2; frame++)
        {
            Frames(1, 1.0 / frameRate);
            game.Timeline.JudgeArea.NoInputCounterDown();
        }
        // The music still stands at 10000, so the second note is 100 ms away and within reach.
        // Only the lock-out decides whether this tap counts.
        game.Timeline.JudgeArea.ReceiveCommand(TapCommand.LeftTapDown);
        Assert.Equal(hits, game.NotesComboValue);
    }

    /// <summary>
    /// At a combo of 25 a Perfect adds 3, and a cheer value of 0.2 makes that 3.6. A Bad takes 1
    /// away, but an empty gauge stays at 0, and after a combo of 40 the bonus outweighs the loss.
    /// </summary>
    [Theory]
    [InlineData(25, Judge.Perfect, 0, 3), InlineData(250, Judge.Perfect, 0, 7), InlineData(25, Judge.Perfect, 0.2f, 3.6f)]
    [InlineData(9, Judge.Good, 0, 1), InlineData(40, Judge.Bad, 0.2f, 1), InlineData(5, Judge.Bad, 0, -1), InlineData(0, Judge.Bad, 0, 0)]
    public void A_grade_adds_its_points_and_the_bonus_of_the_combo_before_it(int combo, Judge grade, float cheerUp, float gain)
    {
        var player = new DorAzuvPlayer();
        player.Initialize(100, 1, new Skill(cheerUp), CheerPoints.Read(DatabaseManager.Instance));
        // The second argument is a count, so one call builds the whole combo. These Goods fill the
        // gauge too, which is why the gain is measured from here.
        player.CalcResultGauge(Judge.Good, combo);
        float before = player.ResultGauge.CurrentValue;
        player.CalcResultGauge(grade, 1);
        Assert.Equal(gain, player.ResultGauge.CurrentValue - before, 0.001);
        // A Bad ends the combo and leaves the greatest one as it was; the other grades make it one
        // longer.
        Assert.Equal(grade == Judge.Bad ? combo : combo + 1, player.MaxCombo);
    }

    /// <summary>
    /// The rate is goods by notes: 9 of 10 give 0.9, and 8 on a chart of 4 give 2. A chart without
    /// notes gives 0 instead of a division by zero. In the tutorial the rate is held between 0.3
    /// and 1. The gauge is full from 1 on.
    /// </summary>
    [Theory]
    [InlineData(10, 10, false, 1, true), InlineData(10, 9, false, 0.9f, false), InlineData(4, 8, false, 2, true)]
    [InlineData(0, 5, false, 0, false), InlineData(10, 0, true, 0.3f, false), InlineData(4, 8, true, 1, true)]
    public void The_rate_is_the_gauge_against_a_run_of_Goods(int notes, int goods, bool isTutorial, float rate, bool isFull)
    {
        // The flag is static and outlives a case, so each one sets it, also to false.
        TemporaryVariable.Match.IsTutorial = isTutorial;
        var player = new DorAzuvPlayer();
        player.Initialize(notes, 1, null, new());
        player.CalcResultGauge(Judge.Good, goods);
        Assert.Equal((rate, isFull), (player.GetRateGaugePercent(true), player.IsCheerGaugeMax));
    }

    [Fact]
    public void Every_chart_and_mix_that_the_tables_name_is_there_and_can_be_played()
    {
        var songs = World.MusicMasterTable.All.Where(static song => song.NotesNum > 0).ToArray();
        var charts = Array.ConvertAll(
            songs,
            static song => DorAzuvDataFromJson.Parse(DorAzuvMasterData.FindMidiData(song.CueFile, song.Id)?.Text)!
        );
        // Joining the counts compares the songs in one step, and a failure shows where the two
        // lists part.
        Assert.Equal(
            string.Join(' ', songs.Select(static song => song.NotesNum)),
            string.Join(' ', charts.Select(static chart => chart.dataList.Length))
        );
        // The songs were chosen for having notes and the counts agree, so each chart has a first
        // note to look at.
        foreach (var notes in charts.Select(static chart => chart.dataList))
        {
            // The first note must travel the whole lane, and none may fall into the lock-out at 30 frames a second.
            Assert.True(notes[0].startTime >= 2_200_000);
            // Times are in microseconds, so 200,000 is six frames at that rate. A chart out of
            // order fails here as well, because its difference is negative.
            Assert.All(notes.Zip(notes.Skip(1)), static pair => Assert.True(pair.Second.startTime - pair.First.startTime >= 200_000));
        }
        Assert.All(
            World.CuenameMixPatternMasterTable.All,
            static row => Assert.NotNull(DorAzuvMasterData.LoadMixData(row.PeopleAmount, row.CueName))
        );
    }
}
