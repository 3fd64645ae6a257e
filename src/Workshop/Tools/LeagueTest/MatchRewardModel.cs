/*
 * Builds the reward tables as JSON text and reads them into records. Rewards and Items write the
 * rows, Sample joins them once, and MatchTopResponce parses the text on each call.
 */
using QV.MatchRewardTest;

namespace QV.Tools;

/// <summary>Sample tables of league rewards.</summary>
public static class MatchRewardModel
{
    const string Dates = """ "created_at":"hoge","updated_at":"hoge","deleted_at":"hoge" """;

    /// <summary>
    /// Three dollar signs make triple braces the mark of an insertion, so the JSON's own braces
    /// stay literal. Rewards(2, 3, 3) gives ids 0 to 7 in the groups 1, 1, 2, 2, 2, 3, 3, 3.
    /// </summary>
    static readonly string Sample =
        $$$"""{"masterData":{"classUpReward":[{{{Rewards(2, 3, 3)}}}],"seasonReward":[{{{Rewards(3, 3, 3)}}}],"matchItemReward":[{{{Items(50, 45, 5)}}}]}}""";

    /// <param name="groups">The number of rows in each group.</param>
    static string Rewards(params int[] groups) =>
        string.Join(
            ',',
            groups
                .SelectMany(static (count, group) => Enumerable.Repeat(group + 1, count))
                .Select(
                    static (group, id) =>
                        $$$"""{"id":{{{id}}},"group_id":{{{group}}},"reward_type":1,"reward_id":{{{id + 1}}},"reward_num":999,{{{Dates}}}}"""
                )
        );

    /// <summary>
    /// One row for each weight: 45, at position 1, gets id 1, group_id 2 and reward_id 2.
    /// </summary>
    static string Items(params int[] weights) =>
        string.Join(
            ',',
            weights.Select(
                static (weight, id) =>
                    $$$"""{"id":{{{id}}},"group_id":{{{id + 1}}},"reward_id":{{{id + 1}}},"reward_num":999,"lottery_weight":{{{weight}}},{{{Dates}}}}"""
            )
        );

    public static MatchRewardParam MatchTopResponce() => WireJson.Read<MatchRewardParam>(Sample);
}
