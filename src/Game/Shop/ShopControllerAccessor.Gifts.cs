namespace Lumo;

public sealed partial class ShopControllerAccessor
{
    /// <param name="callback">Finds in "USER_PRESENT_FULL" whether the friend could take the gift.</param>
    public int BuyAndSendMysteryGift(int recieverID, string recieverMID, Action<DBResult?>? callback = null)
    {
        PostTable post = new() { ["RECIEVER_ID"] = recieverID, ["RECIEVER_MID"] = recieverMID };
        return Send("buyAndSendMysteryGift", post, Take, callback);

        void Take(DBResult result)
        {
            Data.TakeOpals(result, MoneyKpiData.L_MRSN_CODE.U_BUY_ITEM, "MysteryGift");
            if (SendMysteryGiftDialog.IsSent(result.GetValue("USER_PRESENT_FULL", 0)))
                SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SEND_PRESENT, recieverMID);
            _userInfoData.Send();
        }
    }
}
