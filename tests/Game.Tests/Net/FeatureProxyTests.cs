using System.Reflection;
using System.Text.Json;
using QV.MasterData;
using QV.Proxy;

namespace Game.Tests.Net;

public sealed class FeatureProxyTests : NetTest
{
    const string Address = "https://game.test/api/";

    /// <summary>
    /// Calls every method of every proxy once. The path, the request and the answer must belong to the same call, and every call must have
    /// a method.
    /// </summary>
    [Fact]
    public void Each_call_has_a_method_that_sends_and_reads_its_own_records()
    {
        Open("Home");
        DatabaseManager.Instance.PreloadCommon(new DatabaseBuilder().Open());
        // What a tutorial step answers depends on the step.
        Server.On("tutorial/step", """{"common":{},"action":{"result":{"reward_items":[],"received_presents":[]}}}""");
        foreach (var call in Call.All.Where(static call => call.Path != "tutorial/step"))
            Server.On(call.Path, WireJson.Write(Filled(call.Answer, 4)!, call.Answer));
        // The developers' test proxy calls the base address itself, which has no path.
        var proxies = new[] { typeof(ProxyBase), typeof(TestProxy) }
            .SelectMany(static type => type.Assembly.GetTypes())
            .Where(static t => t.IsSubclassOf(typeof(ProxyBase)) && !t.IsAbstract && t != typeof(TestProxy));
        foreach (var proxy in proxies)
        foreach (var method in proxy.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
        {
            if (!method.ReturnType.IsAssignableTo(typeof(Task)))
                continue;
            var sender = method.IsGenericMethod ? method.MakeGenericMethod(typeof(ResponseBaseVO)) : method;
            var task = (Task)sender.Invoke(Activator.CreateInstance(proxy), [.. sender.GetParameters().Select(Argument)])!;
            RunUntil(task.ContinueWith(static _ => 0, TaskScheduler.Default));
            dynamic answer = ((dynamic)task).Result;
            Assert.True(answer.Failure == Failure.None, $"{proxy.Name}.{method.Name}: {answer.Failure}, {ShownText}");
            var (path, json, _) = Server.Heard[^1];
            var request = Call.Find(path)!.Request;
            Assert.Empty(Keys(json).Except(request.GetFields().Select(static field => field.Name)));
            Assert.Empty(Keys(WireJson.Write(Activator.CreateInstance(request)!, request)).Except(Keys(json)));
        }
        var sent = Server.Heard.Select(static h => h.Path).ToHashSet();
        // The other agreement and stamina calls, those of developers, and those of the tutorial.
        string[] elsewhere =
        [
            LoginProxy.AGREEMENT_POLICY,
            "user/mp/recover",
            "debug/practice/tutorial/skip",
            "debug/practice/motivation",
            "tutorial/league/targets",
            "tutorial/league/start",
            "/",
        ];
        Assert.Empty(Call.All.Select(static c => c.Path).Except(sent).Except(elsewhere));
    }

    static string[] Keys(string json) => [.. JsonDocument.Parse(json).RootElement.EnumerateObject().Select(static p => p.Name)];

    static object? Argument(ParameterInfo parameter) =>
        parameter.Name == "dummyResponse" ? null
        // Some numbers are positions, which count from 1.
        : parameter.ParameterType == typeof(int) ? 1
        : parameter.ParameterType == typeof(string) ? LoginProxy.AGREEMENT_TERMS
        : parameter.ParameterType == typeof(IEnumerable<string>) ? Array.Empty<string>()
        : parameter.ParameterType.IsArray ? Array.CreateInstance(parameter.ParameterType.GetElementType()!, 0)
        : Activator.CreateInstance(parameter.ParameterType);

    /// <summary>Creates a record with a value in every field, down to a limited depth.</summary>
    static object? Filled(Type type, int depth)
    {
        if (type == typeof(string))
            return Address;
        if (type.IsArray)
        {
            var list = Array.CreateInstance(type.GetElementType()!, 1);
            list.SetValue(Filled(type.GetElementType()!, depth - 1), 0);
            return list;
        }
        var record = Activator.CreateInstance(type);
        if (type.IsValueType || type == typeof(UserGetVO) || depth == 0)
            return record;
        foreach (var field in type.GetFields())
            if (field.Name is not ("code" or "error_message"))
                field.SetValue(record, Filled(field.FieldType, depth - 1));
        return record;
    }
}
