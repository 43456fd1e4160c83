/*
 * Sets out the fixed choices for GameAnalytics events; each enum starts with Undefined, so a value
 * left at its default of 0 isn't taken for a real choice.
 */
namespace QuillmoorGames;

// What the game analytics service distinguishes.

public enum AdAction { Undefined, Clicked, Show, FailedShow, RewardReceived, Request, Loaded }
public enum AdType { Undefined, Video, RewardedVideo, Playable, Interstitial, OfferWall, Banner, AppOpen }
public enum AdError { Undefined, Unknown, Offline, NoFill, InternalError, InvalidRequest, UnableToPrecache }
public enum ErrorSeverity { Undefined, Debug, Info, Warning, Error, Critical }
public enum ResourceFlowType { Undefined, Source, Sink }
public enum ProgressionStatus { Undefined, Start, Complete, Fail }
