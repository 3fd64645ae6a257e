/*
 * Says who speaks at a marker; None is 0, so an unset value reads as None.
 */
namespace QV.CustomMarker;

/// <summary>The speaker at a voice marker.</summary>
public enum MatchVoicePattern
{
    None,
    Captain,
    Member,
    OffsetChara01,
    OffsetChara02,
    OffsetChara03,
    OffsetChara04,
    OffsetChara05,
    OffsetChara11,
    OffsetChara12,
    OffsetChara13,
    OffsetChara14,
    OffsetChara15,
}
