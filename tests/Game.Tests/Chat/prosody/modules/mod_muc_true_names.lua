-- In a room everybody bears his own id, so that nobody speaks as another or as the game.
local jid = require "util.jid";
local st = require "util.stanza";

module:hook("muc-occupant-pre-join", function (event)
	local user = jid.node(event.stanza.attr.from);
	local name = jid.resource(event.occupant.nick);
	if user == name then return; end
	event.origin.send(st.error_reply(event.stanza, "cancel", "not-acceptable", "Come under your own name."));
	return true;
end, 100);
