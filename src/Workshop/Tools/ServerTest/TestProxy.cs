namespace QV.Proxy;

/// <summary>For developers: a request that the server answers with sample rows.</summary>
public sealed class TestProxy : ProxyBase<TestProxy>
{
    /// <summary>The last answer.</summary>
    public TestDO? TestData { get; private set; }

    /// <summary>Sends the request to the base address itself.</summary>
    public async Task<Answer<TestDO>> GetTest(int id, CancellationToken token, CallOptions options = 0)
    {
        var answer = await Post("", new TestRequestVO { id = id }, static (TestResponseVO vo) => new TestDO(vo), token, options);
        TestData = answer.Value ?? TestData;
        return answer;
    }
}

public sealed class TestDO(TestResponseVO vo)
{
    public IReadOnlyList<ItemDO> Items { get; } = [.. (vo.list ?? []).Select(static item => new ItemDO(item))];

    public sealed class ItemDO(TestItemVO? item)
    {
        public int Id => item?.id ?? 0;
        public string Name => item?.name ?? "--";
        public float Value => item?.value ?? 0;
    }
}

/// <summary>For developers: ends or restarts the practice tutorial.</summary>
public sealed class DebugPracticeTutorialSkipProxy : ProxyBase<DebugPracticeTutorialSkipProxy>
{
    public const string DEBUG_PRACTICE_TUTORIAL_SKIP = "debug/practice/tutorial/skip";

    public Task<Answer<ResponseBaseVO>> DebugPracticeTutorialSkip(int isTutorialFinish, CancellationToken token) =>
        Post(DEBUG_PRACTICE_TUTORIAL_SKIP, new DebugPracticeTutorialRequestVO { is_tutorial_finish = isTutorialFinish }, token);
}
