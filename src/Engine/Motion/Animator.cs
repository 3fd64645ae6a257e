namespace Engine;

/// <summary>A state as listeners get it. <see cref="Time"/> counts the passes of its clip, so it exceeds 1 when the clip loops.</summary>
public readonly record struct StateInfo(string Name, string Tag, float Time)
{
    public string Path => "Base Layer." + Name;
}

/// <summary>
/// A state machine for motion. Each state plays a clip, and rules tell when the next state follows. A clip is a function that shows a given
/// part of the motion.
/// </summary>
public sealed class Animator : Component, IStep
{
    sealed record State(string Name, float Length, Action<float>? Show, bool Loops, string Tag)
    {
        public readonly List<(float At, Action Call)> Events = [];
        public readonly List<Rule> Rules = [];
    }

    sealed record Rule(string To, Func<Animator, bool>? Condition, string? Trigger, bool WaitsForEnd);

    readonly Dictionary<string, State> states = [];
    readonly List<Rule> anywhere = [];
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> triggers = [];
    State? current;
    float time;

    public event Action<StateInfo>? Entered;
    public event Action<StateInfo>? Updated;
    public event Action<StateInfo>? Left;

    public float Speed { get; set; } = 1;

    /// <summary>True if it ignores the time scale.</summary>
    public bool IsRealTime { get; set; }
    public StateInfo Current => Info();

    public bool IsPlaying(string state) => current?.Name == state;

    StateInfo Info() => new(current?.Name ?? "", current?.Tag ?? "", time);

    // ---- building

    /// <summary>Adds a state; the first one is the initial state. A state without a clip only waits.</summary>
    public Animator Add(string name, float seconds = 0, Action<float>? show = null, bool loops = false, string tag = "")
    {
        states.Add(name, new(name, seconds, show, loops, tag));
        last = states[name];
        return this;
    }

    State? last;

    /// <summary>Calls a function at a part of the last added state's clip.</summary>
    public Animator At(float part, Action call)
    {
        last!.Events.Add((part, call));
        return this;
    }

    /// <summary>Changes from the last added state to another when this trigger is set.</summary>
    public Animator On(string trigger, string to) => AddRule(new(to, null, trigger, false));

    /// <summary>Changes from the last added state to another when its clip has ended.</summary>
    public Animator Then(string to) => AddRule(new(to, null, null, true));

    public Animator When(Func<Animator, bool> condition, string to, bool atEnd = false) => AddRule(new(to, condition, null, atEnd));

    Animator AddRule(Rule rule)
    {
        last!.Rules.Add(rule);
        return this;
    }

    /// <summary>Changes from any state to this one when the trigger is set.</summary>
    public Animator OnAnywhere(string trigger, string to)
    {
        anywhere.Add(new(to, null, trigger, false));
        return this;
    }

    // ---- control

    public void SetTrigger(string name) => triggers.Add(name);

    public void ResetTrigger(string name) => triggers.Remove(name);

    public void Set(string name, bool value) => values[name] = value ? 1 : 0;

    public void Set(string name, float value) => values[name] = value;

    public bool GetBool(string name) => values.GetValueOrDefault(name) != 0;

    public float Get(string name) => values.GetValueOrDefault(name);

    public bool Has(string state) => states.ContainsKey(state);

    public void Play(string state, float from = 0)
    {
        if (!states.TryGetValue(state, out var next))
        {
            App.Current.Log.WarnOnce($"{this} has no state '{state}'");
            return;
        }
        if (current != null)
            Left?.Invoke(Info());
        current = next;
        time = from;
        next.Show?.Invoke(Part());
        Entered?.Invoke(Info());
    }

    float Part() => current!.Loops ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1);

    protected override void OnEnabled()
    {
        App.Current.Animators.Add(this);
        if (current == null && states.Count > 0)
            Play(states.Values.First().Name);
    }

    protected override void OnDisabled() => App.Current.Animators.Remove(this);

    void IStep.Step()
    {
        if (current is not { } state)
            return;
        float before = time;
        float step = (IsRealTime ? Time.RealDelta : Time.Delta) * Speed;
        // A clip without length is over at once, and still leaves with a time above 1.
        time +=
            state.Length > 0 ? step / state.Length
            : step > 0 ? 2
            : 0;
        state.Show?.Invoke(Part());
        CallEvents(state, before);
        if (current != state)
            return;
        Updated?.Invoke(Info());
        if (current == state)
            Follow(state);
    }

    void CallEvents(State state, float before)
    {
        foreach (var (at, call) in state.Events)
        {
            float next = state.Loops ? MathF.Floor(before) + at : at;
            if (state.Loops && next < before)
                next++;
            if (next >= before && next < time && current == state)
                call();
        }
    }

    void Follow(State state)
    {
        if ((FirstToApply(anywhere) ?? FirstToApply(state.Rules)) is not { } rule)
            return;
        if (rule.Trigger is { } used)
            triggers.Remove(used);
        Play(rule.To);
    }

    Rule? FirstToApply(List<Rule> rules)
    {
        foreach (var rule in rules)
            // The time must be strictly above 1: listeners to exits tell a finished clip from an interrupted one by this.
            if (
                (!rule.WaitsForEnd || time > 1)
                && (rule.Trigger == null || triggers.Contains(rule.Trigger))
                && (rule.Condition?.Invoke(this) ?? true)
            )
                return rule;
        return null;
    }
}
