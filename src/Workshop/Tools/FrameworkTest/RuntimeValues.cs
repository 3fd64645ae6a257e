/*
 * Shows labels whose placeholders are filled from a shared store of runtime values, next to
 * buttons that try small services. Build enables a setting that declares the goals value, stores
 * two more values under negative keys and then creates the labels with their replacing components.
 * The goal button changes the value through score, which is bound to the same key as the setting's
 * entry, while a timer started in OnStarted drives the clock label.
 */
using QV.Common.Log;
using QV.Shell;

namespace QV.Tools;

/// <summary>Labels that follow runtime values, and small services: digests, tokens, notices and coloured log lines.</summary>
sealed class RuntimeValues : SceneView
{
    /// <summary>
    /// This key links the setting's entry, the score, the forget button and the log line, so they
    /// all have to use it.
    /// </summary>
    const int Goals = 1;

    readonly QVButton goal = Button("Goal", "ゴール", "ball", Kind.Go);
    readonly QVButton forget = Button("Forget", "値をけす");
    readonly QVButton token = Button("Token", "トークン");
    readonly QVButton notice = Button("Notice", "5秒後に知らせる", "bell");
    readonly QVButton log = Button("Log", "ログに書く", "edit");
    readonly Label result = Label("Result", "", Face.Small, Tone.Muted);
    /// <summary>
    /// Bound to the key Goals, so counting up here changes the value that the log button reads back
    /// from RuntimeValue.
    /// </summary>
    readonly IntRuntimeValue score = new() { RuntimeValueKey = Goals };
    readonly Label[] digits = [.. Enumerable.Range(0, 3).Select(static i => Line($"Digit{i}", "", Face.Title, align: TextAlign.Center))];
    readonly ReplaceTextTime clock = new() { Format = ReplaceTextTime.FormatType.ToString };
    /// <summary>
    /// Assigned inside the expression that Build returns. It is null until then, so just handlers
    /// that run after Build may use it.
    /// </summary>
    SetMultipleLabels scored = null!;

    protected override SceneObject Build()
    {
        var setting = new RuntimeValueSetting { values = [new(Goals, "Goals", RuntimeValueSetting.ValueType.Int, "得点")] };
        // Registers the setting built above under its resource path. The factory returns this one
        // object, so a lookup by path gets the same instance that is enabled next.
        UResources.Register(TollbeckPath.ToResources(nameof(RuntimeValueSetting)), () => setting);
        setting.Enable();
        // The keys -1 and -2 are not in the setting's list of values, which holds the goals alone.
        RuntimeValue.Set(-1, "PC");
        RuntimeValue.Set(-2, RuntimeValueSetting.VersionNumber(new(Environments.AppVersion)));
        return Group(
            "RuntimeValues",
            Panel(
                    "Values",
                    Band("Name", "値についていく文字").At(TopLeft, -18, -27, h: 60),
                    Down(
                            24,
                            Label("Score", "[%Goals]点　もういちど [%Goals]点", Face.Lead).With(new ReplaceTextRuntimeValue()),
                            Label("Device", "[%Device] / [%Version] / [%goals]", Face.Lead).With(new ReplaceTextRuntimeValue()),
                            Label("Clock", "[%Device]の時計: [%time]", Face.Lead).With(new ReplaceTextRuntimeValue()).With(clock),
                            Label("Minutes", "開いてから [%time] 分", Face.Lead)
                                .With(new ReplaceTextTime { Format = ReplaceTextTime.FormatType.TotalMinute, Value = 150 })
                        )
                        .At(TopLeft, 54, 60, 1600, 300),
                    Grid(2, new(357, 78), 18, goal, forget).At(TopLeft, 54, 384, 732, 78),
                    Across(12, [.. digits.Select(static digit => Well("Digit", digit.At(Fill)).WithSize(78, 78))])
                        .With(scored = new(digits))
                        .At(TopLeft, 822, 384, 258, 78)
                )
                .At(Top, 0, 0, 1800, 510),
            Panel(
                    "Services",
                    Band("Name", "小さなサービス").At(TopLeft, -18, -27, h: 60),
                    Grid(3, new(480, 78), 18, token, notice, log).At(Top, 0, 66, 1600, 78),
                    result.At(TopLeft, 54, 180, 1690, 96)
                )
                .At(Top, 0, 555, 1800, 300)
        );
    }

    protected override void OnStarted()
    {
        OnTap(
            goal,
            () =>
            {
                score.Value++;
                // Splits the number into one text per character, counted up first so that the new
                // score is shown. A score of 12 gives "1" and "2" for the row of three digit
                // labels.
                scored.SetTexts([.. $"{score.Value}".Select(static digit => $"{digit}")]);
            }
        );
        // Deletes the stored value and does not touch the digit row, which gets its texts from the
        // goal button.
        OnTap(forget, static () => RuntimeValue.Delete(Goals));
        // The digest is taken from a constant text, so its line stays the same on every tap and
        // can be compared with a known MD5 value.
        OnTap(token, () => result.Text = $"{SystemUtility.CreateToken(16)}\nMD5 {SystemUtility.ComputeHashMD5("abc")}");
        // The firing time is the server clock's last time plus five seconds, not the time of the
        // device.
        OnTap(
            notice,
            () =>
                LocalNotification.Set(
                    1,
                    LocalNotification.GetFireData(ServerClock.Instance.Last.AddSeconds(5)),
                    "お知らせ",
                    "練習の時間です"
                )
        );
        // Reads the number from the store by its key instead of from score, so it also shows what
        // the forget button did.
        OnTap(log, static () => QVDebug.LogBlueFormat("{0}: {1}点", "得点", RuntimeValue.Get<int>(Goals)));
        // The clock label does not read the time itself. Its value goes up by one each second, for
        // as long as the subscription lives.
        On(R3.Observable.Interval(TimeSpan.FromSeconds(1)), () => clock.Value++);
    }
}
