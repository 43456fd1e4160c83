namespace Brindle.Meta;

// What waits in each league on the way up, and the news that the next one is reached.
public sealed partial class BWK_RankManager
{
    public LeagueReward[] _RewardDatas = [];
    public Template<LeagueRewardView> RewardButton;

    /// <summary>Tells for two seconds from which place on a reward can be claimed, or that it was taken.</summary>
    public Template<LeagueHintView> RewardShowWindow;
    public Template<BWK_RankAnim> _RankUpAnim;

    /// <summary>The name, the amount, and from where it comes.</summary>
    public EventList<string, int, Vector3> OnSuccessReward;

    const float PreviewSeconds = 2, Faint = .45f;

    readonly List<LeagueRewardView> rewards = [];
    LeagueHintView? hint;

    string RewardKey(int league, int reward) => Key($"LeagueReward:{league}:{reward}");
    bool IsClaimed(int reward) => Preferences.Has(RewardKey(League, reward));
    bool IsReady(int reward) => !IsClaimed(reward) && Progress >= _RewardDatas[reward].CompletedValue;

    LeagueRewardView CreateReward(int reward)
    {
        var view = RewardButton.Make(parent: View.Rewards);
        (view.Icon.Sprite, view.Amount.Value) = (_RewardDatas[reward].RewardImage, $"{_RewardDatas[reward].Reward}");
        view.Claim.OnClick += () =>
        {
            if (IsReady(reward)) Claim(reward);
            else ShowReward(reward);
        };
        return view;
    }

    void ShowRewards()
    {
        foreach (var (i, view) in rewards.Index())
        {
            (view.Ready.Active, view.Claimed.Active) = (IsReady(i), IsClaimed(i));
            view.Shown.Alpha = IsReady(i) ? 1 : Faint;
        }
    }

    void Claim(int reward)
    {
        Pay(League, reward, rewards[reward].Icon.Position);
        UpdateRankData();
    }

    void Pay(int league, int reward, Vector3 from)
    {
        SaveRewardTaken(RewardKey(league, reward));
        OnSuccessReward.Raise(_RewardDatas[reward].RewardName, _RewardDatas[reward].Reward, from);
    }

    public void SaveRewardTaken(string SaveName) => Preferences.SetInt(SaveName, 1);

    void ShowReward(int reward)
    {
        if (hint != null) hint.Object.Destroy();
        hint = RewardShowWindow.Make(parent: AnimCanvasParentPoint);
        hint.Icon.Sprite = _RewardDatas[reward].RewardImage;
        hint.Amount.Value = IsClaimed(reward) ? _LTaken : $"{_RewardDatas[reward].Reward}";
        hint.Place.Value = $"{Places + 1 - (int)MathF.Round(_RewardDatas[reward].CompletedValue * Places)}";
        hint.Where.Active = !IsClaimed(reward);
        hint.Object.Position = rewards[reward].Object.Position;
        hint.Object.Destroy(PreviewSeconds);
    }

    // ---- Another league

    /// <summary>With "League Completed", when the player has left the last one behind.</summary>
    public EventList<string> LeagueCompleted;

    /// <summary>Once for each. The league after the last stands for having completed them all. What the player has left behind in the old ones comes along.</summary>
    void TellNewLeague()
    {
        var now = Math.Clamp(ReturnRankListFromXp(PlayerXP) - 1, 0, _LeagueNames.Length);
        var before = Math.Clamp(Preferences.GetInt(Key("PlayerRankPrevious")), 0, _LeagueNames.Length);
        if (now == before) return;
        Preferences.SetInt(Key("PlayerRankPrevious"), now);
        var (done, news) = (now == _LeagueNames.Length, _RankUpAnim.Make(parent: AnimCanvasParentPoint));
        var left = 0;
        for (var league = before; league < now; league++)
            foreach (var (i, reward) in _RewardDatas.Index())
            {
                if (Preferences.Has(RewardKey(league, i))) continue;
                left += reward.Reward;
                Pay(league, i, news.Object.Position);
            }
        news.Show(_RankImages[before], _RankImages[now], done ? "League Completed" : _LeagueNames[now], PlayerXP, left);
        OnRankUp.Raise();
        if (done) LeagueCompleted.Raise("League Completed");
    }
}
